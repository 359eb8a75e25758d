namespace Engine;

/// <summary>Notices when a walker gets nowhere, so that nobody stands before an obstacle for ever.</summary>
internal struct Patience
{
    private const float Watch = 0.4f;

    private float allowance;
    private float watched;
    private float progress;

    /// <summary>Seconds for which it has hardly come nearer to its goal.</summary>
    public float Blocked { get; private set; }

    /// <summary>It has walked several times the way: it goes round in circles.</summary>
    public readonly bool IsLost => allowance < 0;

    public static Patience For(float length) => new() { allowance = length * 3 + 8 };

    /// <summary>Takes in one step: how long it took, how far it could have led, and how much nearer it led.</summary>
    public void Note(float seconds, float possible, float nearer)
    {
        allowance -= possible;
        watched += seconds;
        progress += nearer / MathF.Max(possible, 1e-4f) * seconds;
        if (watched < Watch)
        {
            return;
        }

        Blocked = progress < watched * 0.2f ? Blocked + watched : 0;
        watched = 0;
        progress = 0;
    }
}
