namespace Banners;

/// <summary>A question before something valuable is given up.</summary>
public sealed class WarningData(bool isWarning, string msg, DlgTypeWithIgnore ignoreType)
{
    public readonly bool IsWarning = isWarning;
    public readonly string Msg = msg;
    public readonly DlgTypeWithIgnore IgnoreType = ignoreType;
}

public static class WarningUtil
{
    /// <summary>Asks one question after the other; the callback runs when every one was answered with yes or is silenced.</summary>
    public static void DestroyWarning(Action? callback, int index, params WarningData[] warnings)
    {
        while (index < warnings.Length && !warnings[index].IsWarning) index++;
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
        string colour = ColorUtil.GetColorName(rarity);
        options.Add(new PickData(namePrefix + colour, StringUtil.ToLocal("ui_colour_" + colour), ColorUtil.GetColorCode(rarity)));
    }
}
