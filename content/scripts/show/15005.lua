-- Seven Times Through.
local show = require("common.show")

return {
  effects = { "blade_ice", "spear_light", "smoke" },
  sound = "blade",
  play = function(caster, targets)
    show.on("blade_ice", caster)
    show.overlook(targets, 30, 0.3)
    show.wait(0.15)
    local from = caster
    for i, target in ipairs(targets) do
      show.fly("spear_light", from, target, 0.16)
      show.wait(0.16)
      show.on("blade_ice", target, 0.6)
      show.on("smoke", target, 1.4)
      show.throw(target, 0.35)
      if i % 2 == 1 then show.sound("blade") end
      from = target
    end
    show.shake(0.8)
  end,
}
