-- Green Dragon Crescent.
local show = require("common.show")

return {
  effects = { "blade_jade", "wave_jade", "cut_jade" },
  sound = "blade",
  play = function(caster, targets)
    show.on("blade_jade", caster)
    show.look(caster, 105, 24, 0.3)
    show.sweep("wave_jade", caster, 78, 0.7, 9)
    show.wait(0.45)
    for _, target in ipairs(targets) do show.cut("jade", target) end
    show.shake(1)
    show.wait(0.25)
  end,
}
