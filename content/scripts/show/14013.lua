-- The Shot at the Tassel.
local show = require("common.show")

return {
  effects = { "arrow_light", "attacked", "blade_gold" },
  sound = "arrows",
  play = function(caster, targets)
    local target = targets[1]
    show.face(caster, target)
    show.fly("arrow_light", caster, target, 0.7, 30, "arrow")
    show.ride("arrow", 14, 40)
    show.wait(0.7)
    show.look(target, 50, 14, 0.15)
    show.on("blade_gold", target, 0.8)
    show.on("attacked", target, 0.6, "all")
    show.throw(target, 0.4)
    show.shake(0.7)
    show.wait(0.25)
  end,
}
