-- Call of the Storm.
local show = require("common.show")

return {
  effects = { "trigrams_purple", "storm", "thunder" },
  sound = "thunder",
  play = function(caster, targets)
    show.ground("trigrams_purple", caster, 1.5)
    show.wait(0.35)
    show.lookAtTargets(130, 0.3)
    for _, target in ipairs(targets) do show.on("storm", target, 1.2) end
    show.wait(0.3)
    for _, target in ipairs(targets) do
      show.on("thunder", target, 0.6, "all")
      show.throw(target, 0.4)
    end
    show.shake(1.1)
    show.wait(0.15)
  end,
}
