using Bravonauts.Casting;
using Bravonauts.Seats;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>A seat from which everybody soon flies off. In the air it lets go.</summary>
internal sealed class ThrowsOff : Activity
{
    [Required] public ComposablePeggedActivity? seat;

    /// <summary>In the air.</summary>
    [Required] public Transform? goal;

    /// <summary>Seconds to enjoy the view, and of the flight.</summary>
    public float patience = 0.7f;
    public float seconds = 0.8f;

    /// <summary>How much higher than its ends the flight is.</summary>
    public float height = 1;
    public SoundId shout = SoundIds.Whee;

    /// <summary>Somebody flies off.</summary>
    public DesignerEvent onThrow = new();

    protected override void OnStart() => seat!.Actors
        .SelectMany(actor => After.Seconds(patience).Until(seat.LostActor.Where(lost => lost == actor)).Select(_ => actor))
        .Subscribe(Throw)
        .AddTo(this);

    private void Throw(IActor actor)
    {
        if (Borrow(actor) is not { } stay)
        {
            return;
        }

        onThrow.Raise();
        stay.Mark(Traits.InStunt);
        actor.GetActorComponent<ISoundComponent>()?.PlaySoundOnSelf(shout);
        actor.SwitchWalkingOff();
        stay.FreeAfter(actor.GetActorComponent<IAnchoringComponent>()!.JumpToTarget(goal!.Position, height, seconds, Ease.OutQuad));
    }
}
