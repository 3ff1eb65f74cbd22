using System.Collections.Frozen;
using System.Reflection;

namespace Banners.Server;

/// <summary>Finds the handler of each request and client push by reflection over this assembly.</summary>
static class Handlers
{
    /// <summary>Runs a handler on the record that came with the message.</summary>
    public delegate IRecord? Run(Player player, IRecord? param);

    public sealed record Handler(Type? ParamType, Run Run);

    static readonly FrozenDictionary<cs_request_type, Handler> requests_ =
        Marked<HandlesRequestAttribute>().ToFrozenDictionary(m => m.Mark.Type, m => RequireUnlocked(m.Mark.Needs, Bind(m.Method)));
    static readonly FrozenDictionary<cs_c_push_type, Handler> pushes_ = Marked<HandlesPushAttribute>()
        .ToFrozenDictionary(m => m.Mark.Type, m => Bind(m.Method));

    public static Handler? For(cs_request_type type) => requests_.GetValueOrDefault(type);

    public static Handler? For(cs_c_push_type type) => pushes_.GetValueOrDefault(type);

    /// <summary>All static methods with the attribute, sorted by name.</summary>
    public static IEnumerable<(T Mark, MethodInfo Method)> Marked<T>(Assembly? assembly = null) where T : Attribute =>
        from type in (assembly ?? typeof(Handlers).Assembly).GetTypes().OrderBy(t => t.FullName, StringComparer.Ordinal)
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        from mark in method.GetCustomAttributes<T>()
        select (mark, method);

    static Handler RequireUnlocked(E_g_function feature, Handler handler)
    {
        if (feature == default) return handler;
        return new(handler.ParamType, (player, record) =>
        {
            Refusal.Unless(player.IsBot || player.Model().FuncIsOpen(feature), cs_error.function_not_open);
            return handler.Run(player, record);
        });
    }

    static Handler Bind(MethodInfo method)
    {
        if (method.GetParameters() is not [_, { ParameterType: var param }]) return new(null, WithoutParam(method));
        var withParam = typeof(Handlers).GetMethod(nameof(WithParam), BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(param);
        var run = (Run)withParam.Invoke(null, [method])!;
        return new(param, param != typeof(cs_battle_result) ? run
            : (player, record) => BattleUnderWay.Accept(player, record!, method.ReturnType, () => run(player, record)));
    }

    static Run WithoutParam(MethodInfo method)
    {
        if (method.ReturnType != typeof(void))
        {
            var answer = method.CreateDelegate<Func<Player, IRecord?>>();
            return (player, _) => answer(player);
        }
        var act = method.CreateDelegate<Action<Player>>();
        return (player, _) =>
        {
            act(player);
            return null;
        };
    }

    static Run WithParam<T>(MethodInfo method) where T : class, IRecord
    {
        if (method.ReturnType != typeof(void))
        {
            var answer = method.CreateDelegate<Func<Player, T, IRecord?>>();
            return (player, record) => answer(player, (T)record!);
        }
        var act = method.CreateDelegate<Action<Player, T>>();
        return (player, record) =>
        {
            act(player, (T)record!);
            return null;
        };
    }
}
