-- Elephant Stampede.
local show = require("common.show")

return {
  effects = { "quake", "wave", "smoke" },
  sound = "stones",
  play = function(caster, targets)
    for i = 1, 3 do
      show.ground("quake", caster, 0.8, i * 16)
      show.shake(0.6 + i * 0.3, 0.2)
      show.wait(0.14)
    end
    show.look(caster, 95, 24, 0.25)
    show.sweep("wave", caster, 64, 0.5, 10)
    for _, target in ipairs(targets) do show.on("smoke", target, 1.4, "all") end
    show.wait(0.45)
    for _, target in ipairs(targets) do show.throw(target, 0.5) end
    show.quake(1.8, 0.4)
  end,
}
