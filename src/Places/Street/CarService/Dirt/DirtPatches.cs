namespace Bravonauts.Places.Street;

/// <summary>Where on a car most of its dirt is: a few round patches, well apart.</summary>
internal readonly struct DirtPatches
{
    private const int MostTests = 101;
    private const int TestsForLowPatches = 75;

    /// <summary>Mud splashes up from the road.</summary>
    private const float HighestMiddle = 0.5f;
    private const float Height = 0.02f;

    private readonly Vector3[] middles;
    private readonly Vector2 radii;

    /// <param name="radii">Of the first and the last one.</param>
    public DirtPatches(Shell shell, int count, Vector2 radii, float spacing)
    {
        this.radii = radii;
        middles = new Vector3[count];
        int test = 0;
        do
        {
            for (int i = 0; i < count; i++)
            {
                middles[i] = shell.RandomPoint(Height, out _);
            }
        }
        while (!Fits(spacing, test) && ++test < MostTests);
        if (test == MostTests)
        {
            Log.Warning("EHB used!!!");
        }

        Log.Info($"dirtAreas max y: {HighestY}");
    }

    private float HighestY => middles.Length > 0 ? middles.Max(static middle => middle.Y) : float.NegativeInfinity;

    /// <param name="share">How far from the middle of its patch the point lies; 1 is the edge.</param>
    public bool Contains(Vector3 point, out float share)
    {
        for (int i = 0; i < middles.Length; i++)
        {
            float radius = Scalars.Lerp(radii.X, radii.Y, middles.Length > 1 ? (float)i / (middles.Length - 1) : 0);
            share = Vector3.Distance(point, middles[i]) / radius;
            if (share < 1)
            {
                return true;
            }
        }

        share = 1;
        return false;
    }

    private bool Fits(float spacing, int test)
    {
        for (int i = 0; i < middles.Length; i++)
        {
            for (int other = 0; other < i; other++)
            {
                if (Vector3.Distance(middles[i], middles[other]) < spacing)
                {
                    return false;
                }
            }
        }

        return test >= TestsForLowPatches || HighestY <= HighestMiddle;
    }
}
