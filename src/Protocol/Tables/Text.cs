/*
 * Declares data rows without behaviour, and an enum of named numbers; their keys differ in kind,
 * from a number to a string to none at all.
 */
namespace Banners;

public partial class g_loading_tips
{
    public ushort id;
    public byte guide_stage;
    public ushort guide_index;
    public string content;
}

public partial class g_sound
{
    [TableKey] public byte id;
    public string code_name;
    public float volumn;
    public float minDistance;
    public float maxDistance;
}

public partial class g_talk
{
    [TableKey] public uint id;
    /// <summary>
    /// Together with id this forms the key; being a byte, it allows at most 256 rows for one id.
    /// </summary>
    [TableKey] public byte index;
    public string portrait;
    public string name;
    public string content;
    public byte isLeft;
    public byte is_end_disappear;
    public ushort heroIdToShow_whenFinish;
    public byte hitHero_whenStart;
    public string anim_name;
    public string sound;
}

public partial class loc_text
{
    /// <summary>
    /// A string key, so lookups depend on exact spelling.
    /// </summary>
    [TableKey] public string id;
    public string english;
    public string chinese;
}

public enum E_g_sound : int
{
    battle_Melee_Hit_mix = 1,
    battle_Arrow_Flying_mix = 2,
    battle_Death_mix = 3,
    battle_move_foot_mix = 4,
    battle_move_ride_mix = 5,
}
