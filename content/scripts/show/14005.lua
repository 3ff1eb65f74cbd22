-- The Green Bag.
local show = require("common.show")

return {
  effects = { "trigrams", "beam_green", "blessing", "proj_yisheng" },
  sound = "heal",
  play = function(caster, targets)
    show.ground("trigrams", caster, 1.5)
    for _, target in ipairs(targets) do show.fly("proj_yisheng", caster, target, 0.5, 40) end
    show.wait(0.3)
    show.overlook(targets, 30, 0.3)
    show.wait(0.2)
    for _, target in ipairs(targets) do
      show.on("beam_green", target, 1.1)
      show.on("blessing", target, 1.3, "soldier")
    end
    show.wait(0.35)
  end,
}
