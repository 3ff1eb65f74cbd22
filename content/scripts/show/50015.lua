-- The Way of Great Peace.
local show = require("common.show")

return {
  effects = { "trigrams", "thunder", "quake" },
  sound = "thunder",
  play = function(caster, targets)
    show.ground("trigrams", caster, 1.6)
    show.wait(0.45)
    show.overlook(targets, 26, 0.3)
    show.wait(0.25)
    for _, target in ipairs(targets) do
      show.on("thunder", target, 0.6, "all")
      show.ground("quake", target)
      show.throw(target, 0.5)
      show.shake(1.2, 0.25)
      show.sound("thunder")
      show.wait(0.28)
    end
  end,
}
