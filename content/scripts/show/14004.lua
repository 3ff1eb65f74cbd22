-- A Hundred Riders by Night.
local show = require("common.show")

return {
  effects = { "fire_arrow", "blade_gold", "blaze", "cut_gold" },
  sound = "blade",
  play = function(caster, targets)
    for i, target in ipairs(targets) do show.fly("fire_arrow", caster, target, 0.35, 30, "torch" .. i) end
    show.watch("torch1")
    show.wait(0.35)
    show.overlook(targets, 24, 0.2)
    for _, target in ipairs(targets) do
      show.cut("gold", target)
      show.on("blaze", target, 0.8)
      show.throw(target, 0.5)
      show.shake(0.6, 0.2)
      show.wait(0.14)
    end
  end,
}
