-- The battle editor's first-battle variant. Under the win condition "ultra" only the script ends the battle.
local LENGTH = 60

return function() sys_startTimer("end", LENGTH, 1, function() sys_ultraBattleEnd() end) end
