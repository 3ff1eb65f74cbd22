/*
 * Connects the treasure list, the detail panel and the ring of fragments, and runs the compound
 * request. OnOpen hands RefreshUI to the list, which calls it with the id of the selected
 * treasure, and RefreshUI then fills the other panels. A compound goes from OnButtonUsePiece
 * through the server's answer to PlayUseEffect and the loot window. The list reads m_Lock and puts
 * off its rebuild while the lock is active, so the selection stays put during the animation.
 */
namespace Banners;

/// <summary>The treasures that the player collects: a missing fragment leads to a raid, a full set is compounded.</summary>
public sealed class UI_Rob_Treasure : UI_FullScreenWindow
{
    public UI_Rob_TreasureList m_List = null!;
    public UI_Rob_Treasure_Info m_Info = null!;
    public UI_Rob_Treasure_Pieces m_Pieces = null!;
    public UI_PlayerState m_Resources = null!;
    public Animator m_Effect = null!;

    /// <summary>Blocks all input from the compound request until its rewards have been seen.</summary>
    public SceneObject m_Lock = null!;

    public Button m_Btn_UsePiece = null!;
    public UI_Rob_HintIcon m_CompoundHint = null!;
    public SceneObject m_Btn_CompondMore = null!;
    public UIText m_Btn_CompondNum = null!;

    ushort treasureId;
    /// <summary>
    /// Set by SetGostCompondBtn for the selected treasure, then read by the button text and by
    /// OnButtonUseAll.
    /// </summary>
    int canCompondNum;

    static PlayerState Player => GameMgr.inst.playerState;

    void OnOpen()
    {
        m_Resources.Add(E_g_energy_type.pvp, true);
        m_Resources.Add(E_g_res_type.diamond, false);
        m_Resources.Add(E_g_res_type.diamond_real, true);
        m_Resources.Show();
        m_List.Init(RefreshUI, this);
    }

    public void RefreshUI(ushort id)
    {
        treasureId = id;
        m_Info.Init(GameMgr.inst.g_hero_magic_weapon_k[id]);
        m_Pieces.Init(id, Player.robState.g_treasurePiece[id]);
        m_CompoundHint.InitHintIcon(UI_Rob_HintIcon.HintOf(id)?.robCompound);
        SetGostCompondBtn();
    }

    void SetGostCompondBtn()
    {
        Player.CanCompoundMany(Player.robState.g_treasurePiece[treasureId], out canCompondNum);
        // A count of 1 is left to the single button, so this one appears from 2 upwards.
        m_Btn_CompondMore.IsActive = canCompondNum > 1;
        m_Btn_CompondNum.format("ui_com_btn_gostcompound", true, canCompondNum);
    }

    public void OnButtonUseAll() => OnButtonUsePiece(canCompondNum);

    public void OnButtonUsePiece(int count)
    {
        // Tests for a single compound and stops only on NotEnoughItem; with another result the
        // request is still sent.
        if (Player.canCompoundMagicWeapon(treasureId, 1) is PlayerState.E_CanCompoundMagicWeapon.NotEnoughItem)
        {
            UIDlgMgr.showMessage("ui_rob_message_not_enough_count");
            return;
        }
        SetLocked(true);
        this.Await<cs_error, cs_rewards?>(answer => Player.magicWeaponCompound(treasureId, (uint)count, answer), (_, rewards) =>
        {
            // On success the lock stays on, because PlayUseEffect hands the unlocking to the loot
            // window. Without rewards no animation follows, so the lock must come off here.
            if (rewards is not null)
            {
                RunToEnd(PlayUseEffect(rewards));
                return;
            }
            Requests.ShowFailure("compound hero magic weapon error:");
            SetLocked(false);
        });
    }

    void SetLocked(bool isLocked)
    {
        m_Lock.IsActive = isLocked;
        m_Btn_UsePiece.IsInteractable = !isLocked;
    }

    IEnumerator<Wait> PlayUseEffect(cs_rewards rewards)
    {
        // The locked list does not call RefreshUI now, so the button's count is recalculated here.
        SetGostCompondBtn();
        UISoundMgr.Play(UISoundPlayType.OneShotSound, "ui_Com_PowerUp_2ndclass");
        m_Pieces.DoHide();
        m_Effect.Object.IsActive = true;
        yield return Wait.Game(m_Effect.Length);

        m_Effect.Object.IsActive = false;
        m_Pieces.DoShow();
        // The window may be gone when this callback runs, and its objects must not be touched
        // then.
        UI_Loot.Show(rewards, () => { if (!IsDestroyed) SetLocked(false); });
    }
}

/// <summary>A red dot that follows one hint at a time.</summary>
public sealed class UI_Rob_HintIcon : UiComponent
{
    public SceneObject HintIcon = null!;

    public static RobMagicWeaponList? HintOf(ushort treasureId) =>
        HintMgr.Instance?.GetHintSystem<BattleHint>()?.RobHint.RobListHints.GetValueOrDefault(treasureId);

    public void InitHintIcon(HintSystem? hint)
    {
        // The component is initialised again for another hint. Without this, the previous hint's
        // Redraw would go on writing its own state into the dot.
        UnfollowAll();
        Follow(hint, h => ref h.OnHintStateChange, Redraw);
        Redraw();

        void Redraw() => HintIcon.IsActive = hint is { IsHint: true };
    }
}
