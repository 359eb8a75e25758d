using R3;
using IAction = Bravonauts.Triggers.IAction;

namespace Bravonauts.Places.WinterSports;

/// <summary>One way to come down the mountain. It ends in a heap of snow, and one sees nothing but white until the skier is given back.</summary>
public sealed class SkiRun : Activity, IOfferableActivity
{
    [Required] public SkiStyle? style;

    /// <summary>Carries the <see cref="IOfferableActivity"/> that gets the skier back.</summary>
    [Required] public SceneObject? slopeObject;

    /// <summary>Carry the <see cref="IAction"/>s that turn the picture white and clear it again.</summary>
    [Required] public SceneObject? whiteObject;
    [Required] public SceneObject? clearObject;

    private IActor? isBack;

    public bool Offer(IActor actor)
    {
        if (actor is not MonoActor body || body.Get<Skis>() is not { } skis || Borrow(actor) is not { } stay)
        {
            return false;
        }

        stay.Mark(Traits.Skiing);
        skis.Run(style!, actor.Place(AnchoringComponent.OwnAnchor))
            .SelectMany(_ => whiteObject!.Get<IAction>()!.ActionStream())
            .Subscribe(_ => GiveBack(stay)).AddTo(stay);
        return true;
    }

    /// <summary>To the slope alone, and only when the run is over.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => actor == isBack;

    private void GiveBack(Stay stay)
    {
        isBack = stay.Actor;
        slopeObject!.Get<IOfferableActivity>()!.Offer(stay.Actor);
        isBack = null;
        clearObject!.Get<IAction>()!.ActionStream().Subscribe().AddTo(this);
    }
}
