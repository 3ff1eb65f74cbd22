namespace Banners;

/// <summary>The player's own turns: placing picks, marking bans, and sending them.</summary>
public sealed partial class DuelScene
{
    public void OnTap(Battle_Embattle_BoxInfo box)
    {
        if (tempSelectHeros_ is { } picks && box.isLocal)
        {
            if (box.hero is { } hero ? !selecetdHeroList.Contains(hero.hero_id) : picks.heros.Count < pickMaxNum_) Screen.onSelectBox(box);
        }
        else if (tempBanedHeros_ is { } bans && box is { isLocal: false, hero: not null }) signetHeroLegion(box, bans.indexes);
    }

    void signetHeroLegion(Battle_Embattle_BoxInfo box, List<cs_ba_index> marked)
    {
        bool isMarking = marked.RemoveAll(mark => mark.index == box.id) == 0 && marked.Count < banMaxNum_;
        if (isMarking) marked.Add(new() { index = (byte)box.id });
        box.m_EmbattleHero.Banned(isMarking);
        ShowTurn();
    }

    /// <summary>No variant of a general who is picked or banned.</summary>
    public bool CanSelect(HeroState hero)
    {
        var unconfirmed = (tempSelectHeros_?.heros ?? []).Select(pick => GameMgr.inst.playerState.heroStates[pick.hero]!.hero_id);
        string? refusal = selecetdHeroList.Concat(unconfirmed).Any(IsSameGeneral) ? "battle_embattle_selectHeroUniqueError1"
            : bannedHeroList.Exists(IsSameGeneral) ? "battle_embattle_selectHeroUniqueError2" : null;
        if (refusal is not null) UIDlgMgr.showMessage(refusal);
        return refusal is null;

        bool IsSameGeneral(ushort heroId) => GameMgr.inst.g_hero_k[heroId].unique_id == hero.unique_id;
    }

    public bool OnPlacing(Battle_Embattle_BoxInfo box, HeroState? hero)
    {
        if (tempSelectHeros_ is not { } picks) return false;
        picks.heros.RemoveAll(pick => pick.hero == box.hero?.hero_guid);
        if (hero is not null) picks.heros.Add(new() { hero = hero.hero_guid });
        ShowTurn();
        return true;
    }

    /// <summary>The confirm button. It asks first when the player has chosen fewer than he may.</summary>
    public void Confirm()
    {
        var (chosen, max, question) = tempSelectHeros_ is { } picks
            ? (picks.heros.Count, pickMaxNum_, "ui_battle_embattle_netRequest_pvp_bp_select")
            : (tempBanedHeros_?.indexes.Count ?? 0, banMaxNum_, "ui_battle_embattle_netRequest_pvp_bp_ban_error");
        if (chosen >= max) Send();
        else if (chosen > 0) Ask(Send, question, max - chosen);
        else Ask(netRequest_pvp_bp_skip, "ui_battle_embattle_netRequest_pvp_bp_skip_select");

        static void Ask(Action yes, string key, params object[] args) => UIDlgMgr.messageBoxYN(isYes => { if (isYes) yes(); }, key, true, args);
    }

    void netRequest_pvp_bp_skip()
    {
        Send();
        this.Request(Duel.toServer_bp_skip);
    }

    /// <summary>Closes the open turn. An empty choice sends nothing.</summary>
    void Send()
    {
        var picks = tempSelectHeros_;
        var bans = tempBanedHeros_;
        if (picks is null && bans is null) return;
        tempSelectHeros_ = null;
        tempBanedHeros_ = null;
        ShowTurn();
        if (picks is not null) netRequest_pvp_bp_select(picks);
        else netRequest_pvp_bp_ban(bans!);
    }

    void netRequest_pvp_bp_select(cs_pvp_bp_selectedHeros picks)
    {
        // A pick may have been dragged since it was placed.
        var boxes = picks.heros.ConvertAll(pick => Screen.local_BoxsInfo.Find(box => box.hero?.hero_guid == pick.hero)!);
        foreach (var (pick, box) in picks.heros.Zip(boxes)) pick.index.index = (byte)box.id;
        Submit(answer => Duel.toServer_bp_select(picks, answer), boxes,
            accepted: box => selecetdHeroList.Add(box.hero!.hero_id),
            refused: box => Screen.SetHero(box, null));
    }

    void netRequest_pvp_bp_ban(cs_pvp_bp_banedHeros bans)
    {
        var boxes = bans.indexes.ConvertAll(mark => Screen.getBoxInfo(!Info.isOffensive, mark.index)!);
        Submit(answer => Duel.toServer_bp_ban(bans, answer), boxes,
            accepted: box =>
            {
                bannedHeroList.Add(box.hero!.hero_id);
                deselectLegion(box);
            },
            refused: box => box.m_EmbattleHero.Banned(false));
    }

    void Submit(Action<Action<cs_error>> send, List<Battle_Embattle_BoxInfo> boxes, Action<Battle_Embattle_BoxInfo> accepted,
        Action<Battle_Embattle_BoxInfo> refused) => this.Await(send, error =>
    {
        if (Info.isStart) return;
        if (error is not cs_error.ok) UIDlgMgr.showMessage("ui_failTips_" + error);
        boxes.ForEach(error is cs_error.ok ? accepted : refused);
    });
}
