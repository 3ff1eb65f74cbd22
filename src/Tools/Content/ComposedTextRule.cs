using System.Reflection;
using System.Runtime.CompilerServices;

namespace Banners.Tools;

/// <summary>
/// Every text exists whose key the code composes from literals and the names of an enumeration, such as <c>"ui_trial_" + type</c>. It reads the compiled code,
/// like <see cref="WindowCallRule"/>.
/// </summary>
public sealed class ComposedTextRule(params Assembly[] callers) : IContentRule
{
    /// <summary>Each family of texts has only some of their names.</summary>
    static readonly Type[] partlyNamed_ = [typeof(E_g_function), typeof(E_g_item_type), typeof(DlgTypeWithIgnore)];

    /// <summary>Values that are told in another way, or that can't occur where the text is shown.</summary>
    static readonly HashSet<string> neverShown_ =
    [
        "ui_juezhan_rivalType_player", "ui_auction_state_sell", "ui_drawCard_desc_diamond_real", "ui_hero_attr_explode", "ui_failTips_login_new_login",
        .. All("ui_rob_message_", "notEnoutghEnergy FunctionNotOpen"),
        .. All("ui_", "NotEnoughRes NotEnoughItem"),
        .. All("ui_alliance_error_", "allianceRankLow serverError alreadyJoinAlliance allianceMemberLimit allianceRankNotEnough notEnoughResource " +
            "charLengthExcessive buildingLevelMax notEnoughBuildingLvl clientError"),
        .. All("ui_tips_alliance_building_error_", "allianceRankLow alreadyJoinAlliance allianceMemberLimit charLengthExcessive buildingLevelMax " +
            "isHaveTask NotReceiveTask clientError notEnoughTimes notEnoughItems notEnoughPlayerLevel"),
    ];

    static IEnumerable<string> All(string prefix, string names) => names.Split(' ').Select(name => prefix + name);

    public ComposedTextRule() : this(typeof(GameMgr).Assembly, typeof(GameDriver).Assembly, Assembly.Load("Banners.Windows")) { }

    public void Check(ContentCheck content)
    {
        var texts = content.Rows<loc_text>().Select(t => t.Row.id).ToHashSet();
        foreach (var method in callers.SelectMany(a => a.GetTypes()).SelectMany(Code.MethodsOf))
            foreach (var keys in Families(method))
                foreach (string key in keys.Where(k => !texts.Contains(k) && !neverShown_.Contains(k)))
                    content.ReportError($"{method.DeclaringType}.{method.Name}: there is no text '{key}'.");
    }

    static IEnumerable<List<string>> Families(MethodBase method)
    {
        var code = Code.Read(method);
        List<string[]?> interpolated = [];
        for (int i = 0; i < code.Count; i++)
        {
            if (code[i].Operand is not MethodBase called) continue;
            int count = called.GetParameters().Length;
            if (called.DeclaringType == typeof(string) && called.Name == nameof(string.Concat))
            {
                if (Compose(Enumerable.Range(0, count).Select(n => Part(Code.Argument(code, i, count - n)))) is { } keys) yield return keys;
            }
            else if (called.DeclaringType == typeof(DefaultInterpolatedStringHandler))
            {
                if (called.IsConstructor) interpolated.Clear();
                else if (called.Name == nameof(DefaultInterpolatedStringHandler.AppendLiteral)) interpolated.Add(Part(Code.Argument(code, i, 1)));
                else if (called.IsGenericMethod) interpolated.Add(Names(called.GetGenericArguments()[0]));
                else if (count > 0) interpolated.Add(null);
                else if (Compose(interpolated) is { } keys) yield return keys;
            }
            // A method that composes the key of its caller's prefix and a value of its own type parameter.
            else if (called.IsGenericMethod && called.GetParameters().FirstOrDefault(p => p.Name == "prefix") is { } prefix)
            {
                if (Compose([Part(Code.Argument(code, i, count - prefix.Position)), Names(called.GetGenericArguments()[0])]) is { } keys) yield return keys;
            }
        }
    }

    /// <summary>All keys that the parts can make, or null if they make something else or can't be seen.</summary>
    static List<string>? Compose(IEnumerable<string[]?> parts)
    {
        List<string> keys = [""];
        foreach (string[]? part in parts)
        {
            if (part is null) return null;
            keys = [.. keys.SelectMany(_ => part, (key, next) => key + next)];
        }
        return keys[0].StartsWith("ui_", StringComparison.Ordinal) ? keys : null;
    }

    static string[]? Part(Code.Instruction pushed) => pushed.Operand is string literal ? [literal] : pushed.Target is { } type ? Names(type) : null;

    /// <summary>The names of an enumeration, without those that mean success, which needs no text.</summary>
    static string[]? Names(Type type) => !type.IsEnum || partlyNamed_.Contains(type) ? null
        : [.. Enum.GetNames(type).Where(name => name.ToUpperInvariant() is not ("OK" or "NONE" or "SERVEROK"))];
}
