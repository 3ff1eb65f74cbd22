-- Shield Bash.
local show = require("common.show")

return {
  effects = { "quake", "attacked" },
  sound = "stones",
  isCommon = true,
  play = function(caster, targets)
    show.look(targets[1], 55, 18, 0.25)
    show.wait(0.25)
    for _, target in ipairs(targets) do
      show.on("attacked", target, 0.6, "all")
      show.ground("quake", target)
      show.throw(target, 0.3)
    end
    show.shake(0.8)
  end,
}
