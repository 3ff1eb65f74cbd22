-- The Tiger Descends.
local show = require("common.show")

return {
  effects = { "roar", "blade_red", "quake_red" },
  sound = "blade",
  play = function(caster, targets)
    show.on("roar", caster, 0.8)
    show.wait(0.2)
    show.look(targets[1], 52, 16, 0.2)
    show.wait(0.2)
    show.roll(6, 0.1)
    for _, target in ipairs(targets) do
      show.on("blade_red", target, 0.8)
      show.ground("quake_red", target)
      show.throw(target, 0.7, 0.25)
    end
    show.shake(1.4)
    show.wait(0.2)
  end,
}
