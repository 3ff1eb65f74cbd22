/*
 * Turns the characters hit by a tap into rows, or goes straight on to the popup when there is just
 * one. A row is filled in two steps: at once from the town figure, and for players again when
 * their record arrives. A click works with the figure kept by the first step, so it does not
 * depend on the second.
 */
namespace Banners;

/// <summary>Lists the characters under a tap in the town. For a single one, his popup opens directly.</summary>
public sealed class UI_PlayerList : UI_HalfScreenWindow
{
    public SceneObject PlayerList = null!, Grid = null!;
    public UI_PlayerList_Cell playercell = null!;

    void OnOpen(UI_PlayerList_playerList data)
    {
        // Matches exactly one character. The list is hidden and the window closed before the
        // popup's request is sent.
        if (data.hittedRoomDus is [var only])
        {
            PlayerList.IsActive = false;
            close();
            UI_PlayerInteractive.Open(only);
            return;
        }
        foreach (var person in data.hittedRoomDus)
        {
            var cell = playercell.Copy(Grid, isActive: true);
            cell.Init(person);
            // An NPC's row is complete after Init; only players have a record to request.
            if (!person.isNpc) RequestPlayerInfo(person, cell);
        }
    }

    void RequestPlayerInfo(RoomDu person, UI_PlayerList_Cell cell) =>
        this.Await<cs_error, cs_player_id?>(answer => GameMgr.inst.playerState.GetPlayerInfo(person.duId, answer), (error, player) =>
        {
            // By the time the answer comes the row may be gone with its window. After an error the
            // row stays with the name alone.
            if (cell != null && error is cs_error.ok) cell.Init(player!);
        });
}

/// <summary>A row of the list. A tap walks to an NPC, or opens the popup of another player.</summary>
public sealed class UI_PlayerList_Cell : UiComponent
{
    public UIText m_name = null!, VIp = null!;
    public UI_PowerShow powershow = null!;
    public UI_PlayerIconWrapper player = null!;
    public Image vipImage = null!, npc = null!;
    public SceneObject npcc = null!, fenghuang = null!;
    public SpriteSet SD = null!, DBFunctions = null!;

    /// <summary>
    /// Set only by the first Init; the one that takes a record leaves it alone.
    /// </summary>
    RoomDu? info_;

    public void Init(RoomDu person)
    {
        info_ = person;
        m_name.PlainText = HyperTextUtil.Sanitize(person.humanName);
        // Hidden until the record arrives, so that the template's power, portrait and VIP badge do
        // not pass for this player's. For an NPC they stay hidden.
        powershow.Object.IsActive = player.Object.IsActive = vipImage.Object.IsActive = false;
        npc.Object.IsActive = npcc.IsActive = fenghuang.IsActive = person.isNpc;
        // The icon follows the NPC's function type; type 0 has none and falls back to "social".
        if (person.isNpc)
            npc.Show(DBFunctions, GameMgr.inst.g_npc_k[person.npcId].function_type is not 0 and var feature ? FuncUtil.GetIcon(feature) : "social");
    }

    public void Init(cs_player_id record)
    {
        // Expects the other Init to have run, since name and figure are not set here.
        powershow.Object.IsActive = player.Object.IsActive = true;
        powershow.Initialize(record.power, UI_PowerShow.DescType.Power);
        player.initializeOther(record);
        VIp.Number = record.vip;
        vipImage.ShowIf(record.vip > 0, SD, record.vip.ToString());
    }

    public void OnClick()
    {
        this.closeWindow();
        // The pattern catches a row that was never given a figure. After it, the comparison can be
        // true only through an == of RoomDu's own, so the two tests do not replace each other.
        if (info_ is not { } person || person == null) return;
        // With no live room the walk is skipped, though the list has already closed.
        if (person.isNpc) Room.inst.Live()?.moveToNpc(person.npcId, false);
        else UI_PlayerInteractive.Open(person);
    }
}

/// <summary>Remembers which player a control stands for, and shows his name if it has a label. Nothing uses it.</summary>
public sealed class UI_PlayerList_Function : UiComponent
{
    public UIText? playerName;

    public uint playerId { get; private set; }

    public void Init(RoomDu person) => InitForUI(person.humanName, person.duId);

    /// <summary>
    /// Only the label gets the sanitized name; the id is kept for others to read.
    /// </summary>
    public void InitForUI(string name_, uint id)
    {
        playerName.Write(HyperTextUtil.Sanitize(name_));
        playerId = id;
    }
}
