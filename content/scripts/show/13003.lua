-- Arrow after Arrow.
local show = require("common.show")

return {
  effects = { "spear_light", "attacked" },
  sound = "arrows",
  play = function(caster, targets)
    show.fly("spear_light", caster, targets[1], 0.5, 14, "first")
    show.follow("first")
    for _ = 1, 4 do
      show.wait(0.12)
      for _, target in ipairs(targets) do show.fly("spear_light", caster, target, 0.5, 14) end
    end
    for _, target in ipairs(targets) do
      show.on("attacked", target, 0.6, "all")
      show.throw(target, 0.4)
    end
    show.wait(0.4)
    show.shake(0.5)
  end,
}
