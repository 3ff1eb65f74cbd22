-- Still in the Vanguard.
local show = require("common.show")

return {
  effects = { "roar", "blade_gold", "cut_gold" },
  sound = "blade",
  play = function(caster, targets)
    show.on("roar", caster, 0.8)
    show.wait(0.2)
    show.look(targets[1], 58, 18, 0.25)
    show.wait(0.2)
    for _, target in ipairs(targets) do
      show.cut("gold", target)
      show.throw(target, 0.5)
    end
    show.shake(0.9)
  end,
}
