-- Bow of Jiangdong.
local show = require("common.show")

return {
  effects = { "arrow_light", "attacked" },
  sound = "arrows",
  play = function(caster, targets)
    for i, target in ipairs(targets) do
      show.fly("arrow_light", caster, target, 0.5, 50, "arrow" .. i)
      show.volley("arrow_light", caster, target, 0.6)
    end
    show.ride("arrow1", 20, 45)
    show.wait(0.4)
    show.overlook(targets, 24, 0.2)
    show.wait(0.2)
    for _, target in ipairs(targets) do
      show.on("attacked", target, 0.6, "all")
      show.throw(target, 0.3)
    end
    show.shake(0.4)
  end,
}
