-- First over the Wall.
local show = require("common.show")

return {
  effects = { "beam", "blade_gold", "cut_gold" },
  sound = "blade",
  play = function(caster, targets)
    show.on("beam", caster, 1)
    show.look(targets[1], 60, 18, 0.3)
    show.wait(0.3)
    for _, target in ipairs(targets) do
      show.cut("gold", target)
      show.throw(target, 0.5)
    end
    show.shake(0.9)
    show.wait(0.15)
  end,
}
