-- Tyranny.
local show = require("common.show")

return {
  effects = { "wave_red", "quake_red", "roar" },
  sound = "stones",
  play = function(caster, targets)
    show.on("roar", caster, 0.8)
    show.wait(0.2)
    show.look(caster, 100, 24, 0.3)
    show.sweep("wave_red", caster, 88, 0.7, 11)
    show.wait(0.5)
    for _, target in ipairs(targets) do
      show.ground("quake_red", target)
      show.throw(target, 0.45)
    end
    show.shake(1.5, 0.5)
    show.wait(0.2)
  end,
}
