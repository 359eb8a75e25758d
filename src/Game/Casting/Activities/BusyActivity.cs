namespace Bravonauts.Casting;

/// <summary>An activity that nobody can take an actor from: what it does is over in a moment, or must not be broken off.</summary>
public abstract class BusyActivity : Activity
{
    protected sealed override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => false;
}
