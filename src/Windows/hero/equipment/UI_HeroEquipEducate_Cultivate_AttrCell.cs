/*
 * Shows how cultivation changes a piece's properties and plays back a series of rolls. The first
 * cell draws one property's value, ceiling and pending change. StartRoll shows the list and runs
 * Roll, which adds one row per result, pauses between rows and calls the given callback after the
 * last. RollToEnd only sets a flag that Roll reads, which drops the remaining pauses.
 */
namespace Banners;

/// <summary>One cultivated property against its ceiling, with the change that waits to be kept.</summary>
public sealed class UI_HeroEquipEducate_Cultivate_AttrCell : UiComponent
{
    public UI_BattleAttrCell Change = null!;
    public UI_TrainingBar Slider = null!;
    public SceneObject FullIcon = null!;
    public Animator ShineAnim = null!;
    public Sprite AttrNormalColor = null!, AttrAddColor = null!, AttrReduceColor = null!;

    public void SetInfo(E_g_battle_prop prop, float cur, float max, float pending)
    {
        Slider.Show(cur, max);
        // Changes smaller than 1 either way keep the normal colour: 0.6 stays normal, while -1
        // already counts as a reduction.
        Slider.FillImage.Sprite = pending >= 1 ? AttrAddColor : pending <= -1 ? AttrReduceColor : AttrNormalColor;
        FullIcon.IsActive = cur == max;
        Change.ImbueInit(prop, pending, 0, checkZero: false);
        Change.ColorByGain();
    }
}

/// <summary>Lists the rolls of a series one after another, each with whether the server kept it.</summary>
public sealed class UI_HeroEquipEducate_Cultivate_AttrRoll : UiComponent
{
    public float GapTime = 0.1f;
    public UI_HeroEquipEducate_Cultivate_AttrRollCell RollCell = null!;
    public SceneObject Container = null!, Block = null!;
    public ScrollView List = null!;

    bool _shouldSkipRoll;

    public void StartRoll(List<cs_hero_equip_cultivate_single_result> results, Action ended)
    {
        Object.IsActive = true;
        RunToEnd(Roll(results, ended));
    }

    IEnumerator<Wait> Roll(List<cs_hero_equip_cultivate_single_result> results, Action ended)
    {
        // Cleared for each series, or an earlier skip would rob this one of its pauses.
        _shouldSkipRoll = false;
        Block.IsActive = true;
        Container.DestroyChildren();
        foreach (var (i, result) in results.Index())
        {
            RollCell.Copy(Container, isActive: true).Initialize(i + 1, result);
            // After a skip the remaining rows are still added, but without waiting or scrolling;
            // the call after the loop scrolls to the last one.
            if (_shouldSkipRoll) continue;
            ShowLastRow();
            yield return Wait.Game(GapTime);
        }
        ShowLastRow();
        Block.IsActive = false;
        ended();
    }

    void ShowLastRow()
    {
        // The layout has to come first, or the height read below would leave out the row just
        // added.
        List.Content!.LayoutNow();
        // Content 500 high in a view of 300 moves up by 200; content that fits stays at 0.
        List.Content.AnchoredPosition = List.Content.AnchoredPosition with { Y = Math.Max(List.Content.Height - List.Rect.Height, 0) };
    }

    public void RollToEnd() => _shouldSkipRoll = true;

    public void OnButtonOK() => Object.IsActive = false;
}

public sealed class UI_HeroEquipEducate_Cultivate_AttrRollCell : UiComponent
{
    public UIText IndexText = null!;
    public List<UI_BattleAttrCell> AttrCells = [];
    public SceneObject Save = null!, UnSave = null!;

    public void Initialize(int index, cs_hero_equip_cultivate_single_result result)
    {
        IndexText.Number = index;
        Save.IsActive = result.isSave;
        UnSave.IsActive = !result.isSave;
        // Zip pairs by position, so this order has to match CultivateProps and the cells in
        // AttrCells.
        float[] changes = [result.critical, result.critical_resist, result.evade, result.evade_resist];
        foreach (var (cell, prop, change) in AttrCells.Zip(HeroEquipState.CultivateProps, changes))
        {
            cell.ImbueInit(prop, change, 0, checkZero: false);
            cell.ColorByGain();
        }
    }
}
