local talk = require("common.talk")

return function()
  talk(50012, "50012", { "battle_talk_zhang_mancheng_1", "battle_talk_zhang_mancheng_2", "battle_talk_zhang_mancheng_3" })
end
