using Bravonauts.Content.Figures;

namespace Bravonauts.Content.Animation;

/// <summary>How a kind of body does what everybody can be asked for. This one is for two legs and two hands: it does all as it is written.</summary>
public class Repertoire
{
    /// <summary>Seconds from walking to standing about.</summary>
    public virtual float SecondsToSettle => 0.15f;

    /// <summary>Without hands, things are carried otherwise, and no arm is raised for them.</summary>
    public virtual bool HasHands => true;

    /// <summary>The bones that go on walking, sitting or hanging while a move has the rest.</summary>
    public virtual IReadOnlyList<string> Bearers =>
        [Skeleton.Root, Skeleton.Hips, Skeleton.LegLeft, Skeleton.LegRight, Skeleton.ShinLeft, Skeleton.ShinRight,
            Skeleton.FootLeft, Skeleton.FootRight];

    /// <summary>This body's way of doing something.</summary>
    public virtual Motion Of(Motion upright) => upright;

    /// <summary>What to make this body's way from. Heroes' own manners are for those with hands.</summary>
    public Motion Source(Move move) => HasHands ? move.Motion : move.Clip;

    /// <summary>The part of it that goes on under a move.</summary>
    public virtual Motion? Bearing(Motion upright) => Of(upright);
}
