/*
 * Brings the slots, cards, relations and totals on screen into line with the current line-up.
 * RefreshAll first moves heroes out of closed lanes, so that the later steps read their final
 * places, and ends with the cached cost and hero count. The two power totals are separate, in
 * RefreshNumericals, which SetHero runs as well because the set of heroes has changed.
 */
namespace Banners;

/// <summary>Updates the screen from the line-up.</summary>
public sealed partial class Battle_Embattle
{
    int LineUpCost => local_BoxsInfo.Sum(b => b.hero?.cost ?? 0);

    void RefreshAll()
    {
        ClearClosedLanes();
        RefreshAllBoxState(false);
        RefreshLocalRelation();
        RefreshAllLeadInSkill();
        UpdateCost();
    }

    void RefreshLocalRelation()
    {
        foreach (var box in local_BoxsInfo)
        {
            if (box.hero is not { } hero) continue;
            // The hero is left out here, so that the relation names come from the others alone.
            // His own id is appended for the power, which is computed for the full line-up.
            List<ushort> others = [.. local_BoxsInfo.Where(b => b != box && b.hero is not null).Select(b => b.hero!.hero_id)];
            hero.updateEmbattlePower([.. others, hero.hero_id]);
            box.m_EmbattleHero.Init(hero.EmbattlePower, hero.EmbattlePowerRelationPercent);
            box.m_EmbattleHero.showOneFate(hero.getRelationNameL(others));
        }
    }

    void RefreshAllLeadInSkill()
    {
        foreach (var box in AllBoxes) box.m_EmBattleLeadIn.Clear();
        foreach (var (own, enemy) in local_BoxsInfo.Zip(remote_BoxsInfo))
        {
            if (own.hero is not null) own.m_EmBattleLeadIn.Init(own.hero.activelySkillId, own);
            if (enemy.hero is not null) enemy.m_EmBattleLeadIn.Init(enemy.hero.activelySkillId, enemy);
        }
    }

    /// <summary>Moves heroes from a closed lane to the first free slot beside it; without one they stay, hidden.</summary>
    void ClearClosedLanes()
    {
        foreach (var box in local_BoxsInfo)
        {
            // Find takes the first open, empty slot in list order. It searches anew for each box,
            // so a slot filled a moment ago is not offered again.
            if (box.hero is null || !IsClosed(box) || local_BoxsInfo.Find(b => b.hero is null && !IsClosed(b)) is not { } free) continue;
            box.SwapArmies(free);
            SaveSlot(box);
            SaveSlot(free);
            free.SnapToSlot();
            free.RefresHeroIcon();
        }
    }

    public void RefreshAllBoxState(bool isDrag)
    {
        bool hasRoom = CurrentLocalHerosCount < maxHeroNum;
        foreach (var box in AllBoxes)
        {
            box.Object.IsActive = !IsClosed(box);
            if (IsClosed(box)) box.m_EmbattleHero.Object.IsActive = false;
            box.m_Arrow.IsActive = box.hero is not null;
            if (isDrag)
            {
                box.ShowO();
                continue;
            }
            box.setState(box is { isLocal: true, hero: null } && hasRoom);
            box.m_AddIcon.IsActive = box.isCanAdd;
            box.unSelect();
        }
    }

    public void UpdateCost()
    {
        // localBoxCanAdd and HasSpareHero read the cached values, so this must run after a change
        // to the line-up.
        currentCost = LineUpCost;
        currentHeroNum = CurrentLocalHerosCount;
        m_Cost_Left.PlainText = currentCost.ToString();
        m_Cost_Right.PlainText = maxCost.ToString();
        m_HeroCost_Left.PlainText = currentHeroNum.ToString();
        m_HeroCost_Right.PlainText = maxHeroNum.ToString();
    }

    /// <summary>Power is computed for the whole line-up, because heroes buff each other.</summary>
    public void RefreshNumericals()
    {
        List<HeroState> heros = [.. info.localHeros.OfType<HeroState>()];
        var ids = heros.ConvertAll(h => h.hero_id);
        foreach (var hero in heros) hero.updateEmbattlePower(ids);
        m_MinePower.Initialize(info.isOffensive, heros.Sum(h => (long)h.EmbattlePower));
        long known = info.remoteTipsInfo.Sum(t => t?.power ?? 0);
        // Takes the first source that is not zero: the given total, the sum of the tips, then the
        // heroes' own power. With remotePower 0 and tips of 300 and 200, the enemy shows 500.
        long enemies = info.remotePower != 0 ? info.remotePower : known != 0 ? known : info.remoteHeros.Sum(h => (long)(h?.power ?? 0));
        m_EnemyPower.Initialize(!info.isOffensive, enemies);
    }
}
