-- Lunge.
local show = require("common.show")

return {
  effects = { "blade_gold", "attacked" },
  sound = "blade",
  isCommon = true,
  play = function(caster, targets)
    show.look(targets[1], 60, 18, 0.25)
    show.wait(0.25)
    for _, target in ipairs(targets) do
      show.on("blade_gold", target, 0.8)
      show.on("attacked", target, 0.6, "soldier")
      show.throw(target, 0.3)
    end
    show.shake(0.6)
  end,
}
