namespace Banners.Engine;

/// <summary>Points at an event of a model, which is a delegate field: <c>hero => ref hero.eventUpdate</c>.</summary>
public delegate ref THandler EventField<in TModel, THandler>(TModel model);

/// <summary>Subscriptions to models that end with the component, so that no model keeps a dead window alive.</summary>
public abstract partial class Component
{
    readonly record struct Subscription(object Model, bool EndsWhenDisabled, Action End);

    List<Subscription>? subscriptions_;

    /// <summary>
    /// Subscribes until the component is destroyed or unfollows, visible or not:
    /// <c>Follow(hero, h => ref h.eventUpdate, Redraw)</c>. Without a model nothing happens.
    /// </summary>
    public void Follow<TModel, THandler>(TModel? model, EventField<TModel, THandler> field, THandler handler)
        where TModel : class where THandler : Delegate? => Subscribe(model, field, handler, endsWhenDisabled: false);

    /// <summary>Subscribes until the component is next disabled; call it in <see cref="Enabled"/>.</summary>
    public void FollowWhileEnabled<TModel, THandler>(TModel? model, EventField<TModel, THandler> field, THandler handler)
        where TModel : class where THandler : Delegate? => Subscribe(model, field, handler, endsWhenDisabled: true);

    /// <summary>Ends this component's subscriptions to one model.</summary>
    public void Unfollow(object? model) => EndSubscriptions(s => ReferenceEquals(s.Model, model));

    public void UnfollowAll() => EndSubscriptions(static _ => true);

    void Subscribe<TModel, THandler>(TModel? model, EventField<TModel, THandler> field, THandler handler, bool endsWhenDisabled)
        where TModel : class where THandler : Delegate?
    {
        if (model is null || IsDestroyed) return;
        field(model) = (THandler)Delegate.Combine(field(model), handler)!;
        (subscriptions_ ??= []).Add(new(model, endsWhenDisabled, () => field(model) = (THandler)Delegate.Remove(field(model), handler)!));
    }

    void EndSubscriptions(Predicate<Subscription> match)
    {
        if (subscriptions_ is null) return;
        foreach (var subscription in subscriptions_)
            if (match(subscription)) subscription.End();
        subscriptions_.RemoveAll(match);
    }
}
