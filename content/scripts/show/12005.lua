-- The Mountain Splitter.
local show = require("common.show")

return {
  effects = { "quake", "blade_gold" },
  sound = "stones",
  play = function(caster, targets)
    show.look(caster, 75, 26, 0.25)
    show.on("blade_gold", caster, 0.8)
    show.wait(0.15)
    show.ground("quake", caster)
    for _, target in ipairs(targets) do show.throw(target, 0.5, 0.25) end
    show.shake(1.3)
    show.wait(0.3)
  end,
}
