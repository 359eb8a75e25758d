using Bravonauts.Casting;
using Bravonauts.Meals;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Whoever has eaten something from the machine needs a moment.</summary>
internal sealed class SeesStars : Component
{
    private const float SecondsUntil = 1.5f;
    private const float SecondsOfStars = 5;

    [Required] public InstantEatActivity? eating;

    /// <summary>A template. They circle round the head.</summary>
    [Required] public SceneObject? stars;

    protected override void OnStart() => eating!.FoodEatenByActorStream.SelectMany(static meal => After.Seconds(SecondsUntil).Select(_ => meal.Eater))
        .Where(static eater => eater.Exists()).Subscribe(Daze).AddTo(this);

    private void Daze(IActor eater)
    {
        SceneObject circling = stars!.Spawn();
        circling.Add<DestroyAfterSeconds>(it => it.seconds = SecondsOfStars);
        eater.GetActorComponent<IAnchoringComponent>()!.SetChild(circling.Transform, "face");
        (circling.Transform.LocalPosition, circling.Transform.LocalRotation) = (new Vector3(0, 0.35f, -0.3f), Quaternion.Identity);
    }
}
