using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Handling;

/// <summary>
/// Whatever a finger lets go before a toy that has no use for it bumps into that toy, which gives way as to a touch. So a child who tries
/// everything with everything always sees that it was understood.
/// </summary>
public sealed class BumpsIntoToys : Component
{
    private const int FramesToBeTaken = 3;

    /// <summary>Of the picture's width. What is wider is ground, or the sky.</summary>
    private const float WidestToy = 0.5f;

    public Trait draggedTrait = Traits.Dragged;
    public string soundGroup = "sfx_tap";

    private readonly List<PointerHit> hits = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart() => castingService.FromEachActor(LetGo).Subscribe(Bump).AddTo(this);

    private Observable<(SceneObject, PointerData)> LetGo(IActor held) => held.GetActorComponent<ITouchInputComponent>() is not { } touch
        ? Observable.Empty<(SceneObject, PointerData)>()
        : touch.LetsGoOf(held, draggedTrait)
            .Select(finger => (Toy: FindBehind(((Component)held).Transform, finger), Finger: finger))
            .Where(static bump => bump.Toy != null)
            .SelectMany(bump => After.Frames(FramesToBeTaken).Where(_ => !bump.Toy!.IsDestroyed && IsLeftAlone(held)).Select(_ => (bump.Toy!, bump.Finger)));

    private static bool IsLeftAlone(IActor held) => held.Exists() && held.GetActorComponent<IAnchoringComponent>()?.IsPegged() == false;

    /// <summary>What the picture shows under the finger beside what it holds.</summary>
    private SceneObject? FindBehind(Transform held, PointerData finger)
    {
        hits.Clear();
        finger.PressHit.Caster?.Cast(finger.Position, hits);
        SceneObject? behind = hits.Find(hit => !hit.Object!.Transform.IsBelow(held)).Object;
        hits.Clear();
        return behind;
    }

    private void Bump((SceneObject Toy, PointerData Finger) bump)
    {
        (SceneObject toy, PointerData finger) = bump;
        if (toy.GetInParents<AnswersTouch>() is { } scenery)
        {
            scenery.Answer();
        }
        else if (toy.GetInParents<SoftBody>() is { } somebody)
        {
            somebody.Transform.PlaySound(soundGroup);
            somebody.Squash();
        }
        else if (toy.GetInParents<TouchInputComponent>() is { } touch && ScreenPlaces.Of(touch.SceneObject).Width < WidestToy * Stage.Get<Screen>().Width)
        {
            touch.SceneObject.Send(PointerEvent.Down, finger);
            touch.SceneObject.Send(PointerEvent.Up, finger);
        }
    }
}
