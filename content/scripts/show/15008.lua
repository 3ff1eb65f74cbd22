-- Lord of the Southeast.
local show = require("common.show")

return {
  effects = { "roar", "trigrams_blue", "beam_blue", "ward" },
  sound = "rally",
  play = function(caster, targets)
    show.on("roar", caster, 0.8)
    show.wait(0.3)
    show.overlook(targets, 32, 0.35)
    show.wait(0.2)
    for _, target in ipairs(targets) do
      show.ground("trigrams_blue", target, 1.3)
      show.on("beam_blue", target, 1.1)
      show.on("ward", target, 1.2, "soldier")
    end
    show.wait(0.45)
  end,
}
