-- A Body for a Shield.
local show = require("common.show")

return {
  effects = { "trigrams_blue", "beam_blue", "ward" },
  sound = "rally",
  play = function(caster, targets)
    show.ground("trigrams_blue", caster, 1.5)
    show.wait(0.35)
    show.overlook(targets, 30, 0.3)
    for _, target in ipairs(targets) do
      show.on("beam_blue", target, 1.1)
      show.on("ward", target, 1.2, "soldier")
    end
    show.wait(0.45)
  end,
}
