-- One Shout at the Bridge.
local show = require("common.show")

return {
  effects = { "roar", "quake_red", "smoke" },
  sound = "thunder",
  play = function(caster, targets)
    show.look(caster, 60, 12, 0.2)
    show.on("roar", caster, 0.8)
    show.quake(1.6, 0.8)
    show.wait(0.35)
    show.overlook(targets, 26, 0.2)
    show.ground("quake_red", caster)
    show.wait(0.1)
    for _, target in ipairs(targets) do
      show.on("smoke", target, 1.4, "all")
      show.throw(target, 0.6, 0.3)
    end
    show.wait(0.4)
  end,
}
