namespace Bravonauts.Places.Street;

/// <summary>Small things that lie on something, such as dirt and suds. They are made once, come and go one by one, and are drawn in one go.</summary>
internal sealed class Specks : Component
{
    private const float SecondsToChange = 0.3f;

    /// <summary>What they look like, one unit wide and lying on the plane that its z axis points away from.</summary>
    [Required] public Mesh? form;
    public Finish finish = Finish.Shiny;

    private SwarmCopy[] copies = [];
    private Speck[] specks = [];
    private int changing;

    public int ActiveCount { get; private set; }

    /// <param name="area">Where they will be, in the object's own space.</param>
    public void Make(int count, Bounds area)
    {
        (copies, specks) = (new SwarmCopy[count], new Speck[count]);
        SceneObject.Add<SwarmRenderer>(it =>
        {
            it.mesh = form;
            it.copies = copies;
            it.area = area;
            it.SharedMaterial = Finishes.Of(finish);
        });
    }

    /// <summary>A speck that is shown already moves to the new place.</summary>
    public void Show(int number, Vector3 place, Quaternion turn, Vector3 size, Color color, bool grows)
    {
        ref Speck speck = ref specks[number];
        ActiveCount += speck.IsActive ? 0 : 1;
        speck = new Speck { IsActive = true, Size = size, Age = grows ? 0 : SecondsToChange };
        copies[number] = new SwarmCopy { Position = place, Rotation = turn, Size = grows ? Vector3.Zero : size, Color = color };
        changing = specks.Length;
    }

    /// <summary>It counts no more from now on, and shrinks away.</summary>
    public void Remove(int number)
    {
        ActiveCount--;
        (specks[number].IsActive, specks[number].Age) = (false, 0);
        changing = specks.Length;
    }

    /// <summary>Of those that are there.</summary>
    /// <returns>Its number; -1 if there is none.</returns>
    public int FindNearest(Vector3 world)
    {
        Vector3 from = Transform.ToLocalPoint(world);
        float least = float.PositiveInfinity;
        int nearest = -1;
        for (int i = 0; i < specks.Length; i++)
        {
            float distance = Vector3.DistanceSquared(copies[i].Position, from);
            if (specks[i].IsActive && distance < least)
            {
                (nearest, least) = (i, distance);
            }
        }

        return nearest;
    }

    protected override void OnLateUpdate()
    {
        if (changing == 0)
        {
            return;
        }

        changing = 0;
        for (int i = 0; i < specks.Length; i++)
        {
            ref Speck speck = ref specks[i];
            if (speck.Age >= SecondsToChange)
            {
                continue;
            }

            speck.Age += Time.Delta;
            float share = MathF.Min(speck.Age / SecondsToChange, 1);
            copies[i].Size = speck.Size * (speck.IsActive ? quillory.Easing.Back.Out(share) : 1 - share);
            changing++;
        }
    }

    private struct Speck
    {
        public bool IsActive;
        public Vector3 Size;

        /// <summary>Seconds since it came or went.</summary>
        public float Age;
    }
}
