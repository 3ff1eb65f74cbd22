-- Wall of White Plumes.
local show = require("common.show")

return {
  effects = { "spear_light", "attacked" },
  sound = "blade",
  play = function(caster, targets)
    for _, target in ipairs(targets) do show.volley("spear_light", caster, target, 0.35) end
    show.look(targets[1], 70, 22, 0.3)
    show.wait(0.35)
    for _, target in ipairs(targets) do
      show.on("attacked", target, 0.6, "all")
      show.throw(target, 0.35)
    end
    show.shake(0.7)
  end,
}
