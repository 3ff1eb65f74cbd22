/*
 * Chains confirmation boxes ahead of an action and builds rarity choices for a picker. Each box
 * gets a callback that re-enters DestroyWarning one position further, so the warnings array is the
 * queue and index the place in it. GetRarityPickDatas calls AddRarityPickData once per rarity,
 * keeping the order given.
 */
namespace Banners;

/// <summary>A confirmation before something valuable is consumed.</summary>
public sealed class WarningData(bool isWarning, string msg, DlgTypeWithIgnore ignoreType)
{
    public readonly bool IsWarning = isWarning;
    public readonly string Msg = msg;
    public readonly DlgTypeWithIgnore IgnoreType = ignoreType;
}

public static class WarningUtil
{
    /// <summary>Shows the confirmations in turn; the callback runs once all are accepted or suppressed.</summary>
    public static void DestroyWarning(Action? callback, int index, params WarningData[] warnings)
    {
        while (index < warnings.Length && !warnings[index].IsWarning) index++;
        // With flags false, true, false and index 0, the loop stops at 1; accepting resumes at 2,
        // which is skipped, and the callback runs.
        if (index >= warnings.Length) callback?.Invoke();
        else GameMgr.inst.ui.messageBoxWithIgnore(() => DestroyWarning(callback, index + 1, warnings),
            warnings[index].IgnoreType, warnings[index].Msg, true, true);
    }

    public static List<PickData> GetRarityPickDatas(string namePrefix, params byte[] rarities)
    {
        List<PickData> options = [];
        foreach (byte rarity in rarities) AddRarityPickData(options, namePrefix, rarity);
        return options;
    }

    public static void AddRarityPickData(List<PickData> options, string namePrefix, byte rarity)
    {
        // Ends up in a text key too, so a renamed colour needs a matching ui_colour_ entry.
        string colour = ColorUtil.GetColorName(rarity);
        options.Add(new PickData(namePrefix + colour, StringUtil.ToLocal("ui_colour_" + colour), ColorUtil.GetColorCode(rarity)));
    }
}
