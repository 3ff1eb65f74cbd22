local talk, fate = require("common.talk"), require("common.fate")

return function()
  fate.slain(50012, "50012")
  talk(50012, "50012", { "battle_talk_zhang_mancheng_1", "battle_talk_zhang_mancheng_2", "battle_talk_zhang_mancheng_3" })
end
