using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;
using Banners.Server;

namespace Banners.Tools;

/// <summary>
/// A fuzzing player. Each turn is a sensible action; or a random operation of the client model, which the server must grant if the model allows it; or an
/// arbitrary request, which the server may refuse but must not fail on.
/// </summary>
sealed class RandomPlay
{
    static readonly HashSet<cs_request_type> mayBeRefused_ =
        [.. Handlers.Marked<HandlesRequestAttribute>().Where(m => m.Mark.MayRefuse is not null).Select(m => m.Mark.Type)];

    static readonly (cs_request_type Type, Type? Param)[] requests_ =
        [.. Handlers.Marked<HandlesRequestAttribute>().Select(m => (m.Mark.Type, m.Method.GetParameters() is [_, var param] ? param.ParameterType : null))];

    static readonly ConcurrentDictionary<Type, MethodInfo[]> operations_ = [];

    readonly SimulatedPlayer player_;
    readonly Random random_;
    readonly Queue<cs_request_type> sent_ = [];
    string last_ = "";
    bool isValid_;
    int calls_;
    PlayerAction? action_;

    public RandomPlay(SimulatedPlayer player, Random random)
    {
        player_ = player;
        random_ = random;
        player.Client.Log.Written += OnLog;
    }

    public SimulatedPlayer Player => player_;

    public bool IsBusy => sent_.Count > 0;

    /// <summary>What went wrong, with the last thing that the player did.</summary>
    public string? Failure { get; private set; }

    /// <summary>The requests that were done at least once.</summary>
    public HashSet<cs_request_type> Done { get; } = [];

    void Fail(string what) => Failure ??= $"{what} After: {last_}";

    void OnLog(string text, string stack, LogKind kind)
    {
        // What went out over the old link gets no answer.
        if (text.StartsWith("connecting game server", StringComparison.Ordinal)) sent_.Clear();
        if (text.StartsWith("request ", StringComparison.Ordinal)) sent_.Enqueue(Enum.Parse<cs_request_type>(text.Split(' ')[1]));
        if (!text.StartsWith("Server response received:", StringComparison.Ordinal) || !sent_.TryDequeue(out var type)) return;
        var error = Enum.Parse<cs_error>(text.Split(':')[1]);
        if (error is cs_error.ok) Done.Add(type);
        else if (isValid_ && error is not cs_error.function_not_open && !mayBeRefused_.Contains(type)) Fail($"The server refused {type}: {error}.");
    }

    public void Act(cs_player_state record) => player_.Do(() =>
    {
        var objects = StateGraph.Objects(player_.Game.playerState);
        RandomValues values = new(random_, record, objects);
        int kind = random_.Next(3);
        isValid_ = kind == 1;
        calls_ = 0;
        action_ = kind == 0 ? new(player_.Game, random_) : null;
        if (action_ is { }) action_.Run();
        else if (kind == 1) CallAny(objects, values);
        else SendAny(values);
    });

    void SendAny(RandomValues values)
    {
        var (type, param) = requests_[random_.Next(requests_.Length)];
        last_ = $"request {type}";
        calls_ = 1;
        // Only the reply of a draw carries the guarantee's counter, so the request must come from the model that keeps it.
        if (type is cs_request_type.draw_card) Pick([.. player_.Game.playerState.cardSetState.cardSetDict.Values]).Draw(_ => { }, random_.Next(2) == 0);
        else player_.Game.netRequest(type, param is null ? null : (IRecord?)values.Make(param), (cs_error _) => { });
    }

    void CallAny(List<object> objects, RandomValues values)
    {
        // Picks a class first, or the many items would get nearly all the turns.
        var target = Pick([.. Pick([.. objects.Where(o => Operations(o.GetType()).Length > 0).GroupBy(o => o.GetType())])]);
        var operation = Pick(Operations(target.GetType()));
        object?[] arguments = [.. operation.GetParameters().Select(p => IsCallback(p) ? CountingCallback(p.ParameterType) : values.Make(p.ParameterType))];
        last_ = $"{target.GetType().Name}.{operation.Name}({string.Join(", ", arguments.Where(a => a is not Delegate))})";
        calls_ = arguments.Contains(null) ? 1 : 0;
        if (calls_ > 0) return;
        try
        {
            operation.Invoke(target, arguments);
        }
        catch (TargetInvocationException e)
        {
            Fail(e.InnerException!.ToString());
        }
    }

    /// <summary>To be asked when there was time enough for all answers.</summary>
    public void CheckAnswers()
    {
        if (action_ is { })
        {
            last_ = action_.Description;
            if (!action_.IsOver) Fail("No reply was received.");
            if (action_.Failure is { } failure) Fail(failure + ".");
        }
        else if (IsBusy) Fail("No reply was received.");
        else if (calls_ != 1) Fail($"The callback was called {calls_} times.");
    }

    /// <summary>The void methods of a state object that take one callback.</summary>
    static MethodInfo[] Operations(Type type) => operations_.GetOrAdd(type, t =>
        [.. t.GetMethods().Where(m =>
            m.ReturnType == typeof(void) && !m.IsSpecialName && !m.IsDefined(typeof(LateCallbackAttribute)) && m.GetParameters().Count(IsCallback) == 1)]);

    T Pick<T>(T[] from) => from[random_.Next(from.Length)];

    static bool IsCallback(ParameterInfo p) =>
        typeof(Delegate).IsAssignableFrom(p.ParameterType) && p.ParameterType.GetMethod("Invoke")?.ReturnType == typeof(void);

    Delegate CountingCallback(Type callback)
    {
        var parameters = callback.GetMethod("Invoke")!.GetParameters().Select(p => Expression.Parameter(p.ParameterType)).ToArray();
        return Expression.Lambda(callback, Expression.Invoke(Expression.Constant((Action)(() => calls_++))), parameters).Compile(true);
    }
}
