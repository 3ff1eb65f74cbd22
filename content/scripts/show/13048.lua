-- Half my Granary.
local show = require("common.show")

return {
  effects = { "grain", "beam_green", "proj_yisheng" },
  sound = "heal",
  play = function(caster, targets)
    show.on("grain", caster, 1.4)
    for _, target in ipairs(targets) do show.fly("proj_yisheng", caster, target, 0.5, 60) end
    show.wait(0.3)
    show.overlook(targets, 30, 0.3)
    show.wait(0.2)
    for _, target in ipairs(targets) do
      show.on("grain", target, 1.4, "all")
      show.on("beam_green", target, 1)
    end
    show.wait(0.3)
  end,
}
