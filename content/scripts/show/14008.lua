-- Hooves of Xiliang.
local show = require("common.show")

return {
  effects = { "wave", "smoke" },
  sound = "stones",
  play = function(caster, targets)
    show.on("smoke", caster, 1.4, "all")
    show.look(targets[1], 95, 22, 0.3)
    show.sweep("wave", caster, 110, 0.6, 8)
    show.wait(0.4)
    for _, target in ipairs(targets) do
      show.on("smoke", target, 1.4, "all")
      show.throw(target, 0.4)
    end
    show.shake(1.4, 0.5)
    show.wait(0.25)
  end,
}
