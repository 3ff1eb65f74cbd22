-- Thunder Volley.
local show = require("common.show")

return {
  effects = { "boulder", "smoke", "quake" },
  sound = "stones",
  play = function(caster, targets)
    show.overlook(targets, 26, 0.3)
    for _, target in ipairs(targets) do show.rain("boulder", target, 5, 0.5) end
    show.wait(0.5)
    for _, target in ipairs(targets) do
      show.ground("quake", target)
      show.on("smoke", target, 1.4, "soldier")
      show.throw(target, 0.6, 0.2)
    end
    show.quake(2, 0.5)
    show.wait(0.2)
  end,
}
