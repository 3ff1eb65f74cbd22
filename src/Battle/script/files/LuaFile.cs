namespace Banners.FPLua;

/// <summary>The stored bytes of the script with that name below the folder "script", such as "legion/legion_melee.lua"; null when there is none.</summary>
public delegate byte[]? ScriptSource(string name);
