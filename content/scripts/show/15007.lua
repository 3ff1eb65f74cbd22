-- No One Left Behind.
local show = require("common.show")

return {
  effects = { "blossom", "beam_green", "blessing" },
  sound = "heal",
  play = function(caster, targets)
    show.on("blossom", caster, 1.8)
    show.wait(0.4)
    show.overlook(targets, 30, 0.35)
    show.wait(0.25)
    for _, target in ipairs(targets) do
      show.on("beam_green", target, 1.1)
      show.on("blessing", target, 1.3, "soldier")
    end
    show.wait(0.4)
  end,
}
