namespace Banners;

/// <summary>The buttons of a feature group, with the number of buttons per row.</summary>
public sealed class UI_GroupMemberButtons_Data(E_g_function funType, int columns, UI_GroupMemberButtons_Data.Direction extendDir) : OpenData
{
    [Flags]
    public enum Direction { Left = 2, Top = 4, Right = 8, Bottom = 16 }

    public readonly E_g_function FunType = funType;
    // Nothing reads the next two.
    public readonly int ConstraintNum = columns;
    public readonly Direction ExtendDir = extendDir;
}

public sealed class UI_NPCNotice_OpenParam(ushort npcId) : OpenData
{
    public readonly ushort npcId = npcId;
}
