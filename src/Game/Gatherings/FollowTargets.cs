using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.FollowTheLeader;

/// <summary>Says where each of those should be who follow somebody.</summary>
public interface IFollowTargetProvider
{
    /// <summary>One place for each follower, which moves as the others do for as long as one listens.</summary>
    Observable<(IActor Follower, ReadOnlyObservableValue<Vector3> Target)> GetPositions(IActor leader, IReadOnlyList<IActor> followers);
}

/// <summary>Each behind the one before it, on the side where it already is.</summary>
public sealed class FollwerQueueTargetProvider : Component, IFollowTargetProvider
{
    /// <summary>From one to the next. Less for small ones.</summary>
    public float gap = 2.5f;

    public Observable<(IActor Follower, ReadOnlyObservableValue<Vector3> Target)> GetPositions(IActor leader, IReadOnlyList<IActor> followers) =>
        Cold.Create<(IActor, ReadOnlyObservableValue<Vector3>)>(observer =>
        {
            var watches = new CompositeDisposable();
            IActor ahead = leader;
            foreach (IActor follower in followers)
            {
                IActor front = ahead;
                var target = new ObservableValue<Vector3>(Behind(PlaceOf(front), follower));
                watches.Add(front.GetActorComponent<IAnchoringComponent>()?.GetPostionStream(AnchoringComponent.OwnAnchor).DistinctUntilChanged()
                    .Subscribe(place => target.Value = Behind(place, follower)) ?? Disposable.Empty);
                observer.OnNext((follower, target));
                ahead = follower;
            }

            return watches;
        });

    private Vector3 Behind(Vector3 front, IActor follower) => front + (PlaceOf(follower) - front).Normalized() * gap;

    private static Vector3 PlaceOf(IActor actor) => actor.Place(AnchoringComponent.OwnAnchor);
}
