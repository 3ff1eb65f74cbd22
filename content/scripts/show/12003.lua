-- Tiger and Leopard.
local show = require("common.show")

return {
  effects = { "smoke", "blade_gold", "cut_gold" },
  sound = "stones",
  play = function(caster, targets)
    show.on("smoke", caster, 1.2, "all")
    show.look(targets[1], 70, 20, 0.3)
    show.wait(0.3)
    for _, target in ipairs(targets) do
      show.cut("gold", target)
      show.throw(target, 0.45)
    end
    show.shake(0.9)
    show.wait(0.1)
  end,
}
