namespace Bravonauts.Places.SpaceRescue;

/// <summary>Counts touches in a row that lead the hero nowhere: short ones of the sky, and those of one place on the ground.</summary>
internal sealed class EmptyTouches
{
    private const int Most = 8;

    /// <summary>In pixels.</summary>
    private const float SamePlace = 80;

    private int count;
    private Vector2 lastPlace;

    /// <summary>The child wants something else than to see him hop about. From now on such a touch means the hero himself.</summary>
    public bool AreMany => count >= Most;

    public void Add() => count++;

    /// <summary>On the ground a touch counts only if it comes again at the same place of the picture.</summary>
    public void AddAt(Vector2 place)
    {
        count = Vector2.Distance(place, lastPlace) < SamePlace ? count + 1 : 0;
        lastPlace = place;
    }

    public void Forget() => count = 0;
}
