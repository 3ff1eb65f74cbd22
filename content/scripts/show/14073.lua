-- Slay and Seize.
local show = require("common.show")

return {
  effects = { "spear_light", "blade_red", "cut_red" },
  sound = "blade",
  play = function(caster, targets)
    show.look(targets[1], 48, 15, 0.3)
    for _, target in ipairs(targets) do show.fly("spear_light", caster, target, 0.3) end
    show.wait(0.3)
    for _, target in ipairs(targets) do show.on("blade_red", target, 0.8) end
    show.wait(0.15)
    for _, target in ipairs(targets) do
      show.cut("red", target)
      show.throw(target, 0.6)
    end
    show.shake(1.2)
  end,
}
