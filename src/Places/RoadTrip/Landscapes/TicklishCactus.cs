/*
 * Plays a joke when the cactus is touched: the face pops up and the arm scratches, while the
 * flower flies to the nearest driver's head and later comes back. Joke leads and starts
 * FlyToHelmet beside itself; the flower's parent tells both Joke and OnDestroy whether it is at
 * home. RoadPieces adds this to plants that have a face, and sets face, arm and flower.
 */
using System.Collections;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Opens its eyes, scratches itself, says ouch, and its flower lands on somebody's helmet.</summary>
internal sealed class TicklishCactus : Component
{
    private const float SecondsOnHelmet = 3.5f;
    private const float FarthestHelmet = 14;

    [Required] public Transform? face;
    [Required] public Transform? arm;
    [Required] public Transform? flower;

    private Routine? joke;

    [Inject]
    private readonly IDrivingManager driving = null!;

    private bool IsFlowerAtHome => flower!.Parent == Transform;

    protected override void OnStart()
    {
        face!.LocalScale = Vector3.Zero;
        // A touch counts only if no joke has begun yet or the last one is over.
        Get<ITouchInputComponent>()!.OnPointerDown.Where(_ => joke is not { IsOver: false }).Subscribe(_ => joke = StartRoutine(Joke())).AddTo(this);
    }

    /// <summary>Whoever wears the flower rides on without it when the cactus is gone.</summary>
    protected override void OnDestroy()
    {
        // Away from home the flower hangs on a rider's head, and would not go when the cactus is
        // destroyed.
        if (flower.Exists() && !IsFlowerAtHome)
        {
            flower!.SceneObject.Destroy();
        }
    }

    private IEnumerator Joke()
    {
        Vector3 home = flower!.LocalPosition;
        Transform.PlaySound("sfx_road_cactus");
        Transform.PunchRotation(new Vector3(0, 0, 4), 0.6f, vibrato: 6);
        yield return face!.ScaleTo(1, 0.2f).Ease(Ease.OutBack);
        // Not waited for, so that the scratching goes on during the flight.
        StartRoutine(FlyToHelmet(home));
        Transform.PlaySound("sfx_road_scratch");
        for (int i = 0; i < 3; i++)
        {
            yield return arm!.RotateLocalTo(new Vector3(0, 0, -26), 0.14f).Ease(Ease.OutQuad);
            yield return arm!.RotateLocalTo(new Vector3(0, 0, -8), 0.14f).Ease(Ease.InQuad);
        }

        yield return arm!.RotateLocalTo(Vector3.Zero, 0.3f).Ease(Ease.OutBack);
        yield return Wait.Seconds(0.8f);
        yield return face!.ScaleTo(0, 0.2f).Ease(Ease.InBack);
        // The scratching ends about two seconds before the flower is back. Without this wait a new
        // touch could take its place on the helmet for its home. If it never flew, this is over at
        // once.
        yield return Wait.Until(() => IsFlowerAtHome);
    }

    private IEnumerator FlyToHelmet(Vector3 home)
    {
        // With no driver, none within 14, or no anchoring on the nearest, the flower stays where
        // it is.
        if (driving.GetDrivers().MinBy(hero => Vector3.Distance(hero.Place(), Transform.Position)) is not { } hero
            || Vector3.Distance(hero.Place(), Transform.Position) > FarthestHelmet
            || hero.GetActorComponent<IAnchoringComponent>() is not { } anchoring)
        {
            yield break;
        }

        // It goes along with the head while it flies.
        anchoring.SetChild(flower!, "face");
        var helmet = new Vector3(0, 0.62f, -0.2f);
        yield return flower!.MoveLocalAlong([(flower!.LocalPosition + helmet) / 2 + new Vector3(0, 2, 0), helmet], 0.8f,
            PathType.CatmullRom).Ease(Ease.InOutSine);
        flower!.PunchScale(new Vector3(0.3f), 0.3f);
        flower!.PlaySound("sfx_pop");
        yield return Wait.Seconds(SecondsOnHelmet);
        yield return flower!.ScaleTo(0, 0.2f);
        // Happens at scale 0, so the jump isn't seen. The parent comes first, since home is a
        // place within the cactus.
        flower!.SetParent(Transform, keepWorldPose: false);
        (flower!.LocalPosition, flower!.LocalRotation) = (home, Quaternion.Identity);
        yield return flower!.ScaleTo(1, 0.5f).Ease(Ease.OutBack);
    }
}
