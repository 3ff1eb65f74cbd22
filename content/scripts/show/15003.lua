-- Borrow the East Wind.
local show = require("common.show")

return {
  effects = { "trigrams", "storm", "meteor", "blaze" },
  sound = "fire",
  play = function(caster, targets)
    show.ground("trigrams", caster, 1.6)
    show.wait(0.55)
    show.overlook(targets, 30, 0.3)
    for _, target in ipairs(targets) do show.on("storm", target, 1.3) end
    show.wait(0.3)
    for _, target in ipairs(targets) do show.rain("meteor", target, 6, 0.45) end
    show.wait(0.5)
    for _, target in ipairs(targets) do
      show.on("blaze", target, 1.3, "all")
      show.throw(target, 0.5, 0.3)
    end
    show.shake(1.2)
  end,
}
