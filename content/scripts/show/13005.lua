-- The Turning Spear.
local show = require("common.show")

return {
  effects = { "smoke", "spear_light", "blade_ice", "cut_ice" },
  sound = "blade",
  play = function(caster, targets)
    show.on("smoke", caster, 1.2)
    show.wait(0.2)
    show.overlook(targets, 24, 0.25)
    for _, target in ipairs(targets) do show.fly("spear_light", caster, target, 0.25) end
    show.wait(0.25)
    for _, target in ipairs(targets) do
      show.cut("ice", target)
      show.throw(target, 0.45)
    end
    show.shake(0.8)
  end,
}
