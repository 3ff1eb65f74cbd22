-- Sky Piercer.
local show = require("common.show")

return {
  effects = { "blade_red", "quake_red", "beam_red", "cut_red" },
  sound = "blade",
  play = function(caster, targets)
    show.look(caster, 85, 28, 0.25)
    show.ground("quake_red", caster)
    show.on("blade_red", caster)
    for _, target in ipairs(targets) do
      show.cut("red", target)
      show.throw(target, 0.6, 0.3)
    end
    show.shake(1.2)
    show.wait(0.4)
    show.on("beam_red", caster, 1.1)
    show.wait(0.2)
  end,
}
