namespace Rehearsals;

/// <summary>What one play tells of a trait: how it was with the first of a name, and with the others.</summary>
internal sealed class StoryValue
{
    private float? first;
    private float least = float.PositiveInfinity;
    private float most = float.NegativeInfinity;

    public void Tell(float value) => first = value;

    /// <summary>Of another one of the same name.</summary>
    public void TellOther(float value) => (least, most) = (MathF.Min(least, value), MathF.Max(most, value));

    /// <param name="usual">How it is if nobody has told it of the first.</param>
    public float First(float usual) => first ?? usual;

    /// <summary>Of all with this name the one that is least like the first.</summary>
    public float Other(float usual)
    {
        float one = First(usual);
        return least > most ? one : most - one > one - least ? most : least;
    }
}
