-- Song over Wine.
local show = require("common.show")

return {
  effects = { "blossom", "beam", "grain" },
  sound = "rally",
  play = function(caster, targets)
    show.on("blossom", caster, 1.8)
    show.wait(0.5)
    show.overlook(targets, 32, 0.35)
    show.wait(0.25)
    for _, target in ipairs(targets) do
      show.on("beam", target, 1.1)
      show.on("grain", target, 1.2, "soldier")
    end
    show.wait(0.4)
  end,
}
