-- Never to Return.
local show = require("common.show")

return {
  effects = { "wave_red", "blade_red", "cut_red" },
  sound = "stones",
  play = function(caster, targets)
    show.look(caster, 80, 20, 0.3)
    show.sweep("wave_red", caster, 56, 0.5, 8)
    show.wait(0.45)
    for _, target in ipairs(targets) do
      show.cut("red", target)
      show.throw(target, 0.4)
    end
    show.shake(1.1)
    show.wait(0.15)
  end,
}
