using System.Numerics;

namespace Engine;

/// <summary>
/// A movement written as a score: bone by bone, key by key. All times are shares of the clip, from 0 at its start to 1 at its end,
/// and all turns and moves start from the rest pose. Write it once, keep it in a static field, change nothing after its first use.
/// <code>
/// Clip.Named("Wave", 0.9f)
///     .Bone("ArmRight").Turn(0).Turn(0.1f, z: 15).Turn(0.3f, z: -150, ease: Ease.OutBack).Turn(0.8f, z: -130).Turn(1)
///     .Bone("HandRight").Swing(z: 25, cycles: 3)
/// </code>
/// </summary>
public sealed class Clip : Motion
{
    private readonly List<ClipCurve> curves = [];
    private readonly List<(float At, Ease Ease)> poseTimes = [];
    private readonly List<(string Name, float At)> marks = [];
    private readonly KeptForScenes<ClipFilm> film;
    private AnimatedPart[]? parts;
    private string bone = "";

    private Clip(string name, float length)
    {
        Name = name;
        Length = length;
        film = new KeptForScenes<ClipFilm>(() => new ClipFilm(curves, Length, Loops));
    }

    public string Name { get; }

    /// <summary>Seconds.</summary>
    public float Length { get; }

    public bool Loops { get; private set; }

    internal override int ClipCount => 1;

    internal List<ClipEvent> Events { get; } = [];

    /// <summary>What it moves. From now on that is settled.</summary>
    internal AnimatedPart[] Parts => parts ??= [.. curves.Select(curve => curve.Settle())];

    /// <summary>Worked out when the clip is first played. Of all moves that a figure knows a place sees few.</summary>
    internal ClipFilm Film => film.Value;

    public static Clip Named(string name, float seconds) => new(name, seconds);

    /// <summary>A pose that just stands.</summary>
    public static Clip Still(string name, Pose pose) => new Clip(name, 0).Pose(0, pose);

    /// <summary>Starts again at its end. Keys join up over the seam, so it needs none at 1.</summary>
    public Clip Looping()
    {
        Loops = true;
        return this;
    }

    /// <summary>
    /// What follows moves this object. A plain name is looked for anywhere below the animator, "Arm/Hand" from the animator down;
    /// an empty one is the animator's own object. A figure that lacks it just does without.
    /// </summary>
    public Clip Bone(string name)
    {
        bone = name;
        return this;
    }

    /// <summary>
    /// Degrees about the parent's axes. Without an ease the movement runs smoothly through its keys;
    /// with one that is how it arrives here: <see cref="Ease.OutBack"/> overshoots and settles, <see cref="Ease.InBack"/> winds up first.
    /// </summary>
    public Clip Turn(float at, float x = 0, float y = 0, float z = 0, Ease ease = Ease.Unset) =>
        Key(AnimatedProperty.Turn, at, new Vector4(x, y, z, 0), ease);

    public Clip Move(float at, float x = 0, float y = 0, float z = 0, Ease ease = Ease.Unset) =>
        Key(AnimatedProperty.Move, at, new Vector4(x, y, z, 0), ease);

    public Clip Scale(float at, float x = 1, float y = 1, float z = 1, Ease ease = Ease.Unset) =>
        Key(AnimatedProperty.Scale, at, new Vector4(x, y, z, 0), ease);

    /// <summary>Taller and thinner above 1, squashed below: the volume stays.</summary>
    public Clip Stretch(float at, float height, Ease ease = Ease.Unset) =>
        Scale(at, Engine.Pose.WidthFor(height), height, Engine.Pose.WidthFor(height), ease);

    /// <summary>Switches the object on from here on.</summary>
    public Clip Show(float at) => Key(AnimatedProperty.Shown, at, Vector4.One, Ease.Unset);

    public Clip Hide(float at) => Key(AnimatedProperty.Shown, at, Vector4.Zero, Ease.Unset);

    /// <summary>Sets any other value: a number in its first place, or a colour.</summary>
    public Clip Key(AnimatedProperty property, float at, Vector4 value, Ease ease = Ease.Unset)
    {
        CurveOf(bone, property).Add(at, value, ease);
        return this;
    }

    /// <summary>
    /// Turns the bone to and fro by this many degrees, on top of its keys. Phase 0 starts in the middle, 0.25 at the far end.
    /// Within a part of the clip only, it begins and ends smoothly with phase 0 and half or whole cycles.
    /// </summary>
    public Clip Swing(float x = 0, float y = 0, float z = 0, float cycles = 1, float phase = 0, float from = 0, float to = 1) =>
        Wave(AnimatedProperty.Turn, new ClipWave(new Vector4(x, y, z, 0), cycles, phase, from, to));

    /// <summary>Moves the bone to and fro on top of its keys.</summary>
    public Clip Bob(float x = 0, float y = 0, float z = 0, float cycles = 1, float phase = 0, float from = 0, float to = 1) =>
        Wave(AnimatedProperty.Move, new ClipWave(new Vector4(x, y, z, 0), cycles, phase, from, to));

    /// <summary>Lets the size swell and shrink by this much, on top of its keys.</summary>
    public Clip Pulse(float x = 0, float y = 0, float z = 0, float cycles = 1, float phase = 0, float from = 0, float to = 1) =>
        Wave(AnimatedProperty.Scale, new ClipWave(new Vector4(x, y, z, 0), cycles, phase, from, to));

    /// <summary>Brings the whole figure into a pose. What one pose names and another doesn't is at rest in the other.</summary>
    public Clip Pose(float at, Pose pose, Ease ease = Ease.Unset)
    {
        foreach ((string posedBone, AnimatedProperty property, Vector4 value) in pose.Parts)
        {
            ClipCurve curve = CurveOf(posedBone, property);
            if (!curve.IsPosed)
            {
                curve.IsPosed = true;
                poseTimes.ForEach(time => curve.Add(time.At, curve.AtRest, time.Ease));
            }

            curve.Add(at, value, ease);
        }

        foreach (ClipCurve curve in curves)
        {
            if (curve.IsPosed && !pose.Has(curve.Bone, curve.Property))
            {
                curve.Add(at, curve.AtRest, ease);
            }
        }

        poseTimes.Add((at, ease));
        return this;
    }

    /// <summary>Names a moment that game code waits for: a step, a bite, the release of a throw.</summary>
    public Clip Mark(string name, float at)
    {
        marks.Add((name, at));
        return this;
    }

    /// <summary>The moments of this name, as normalised times.</summary>
    public float[] MarksNamed(string name) => marks.Where(mark => mark.Name == name).Select(mark => mark.At).ToArray();

    /// <summary>Calls the component of this kind on the animator's object, or on the nearest one above it, when the clip passes here.</summary>
    public Clip Call<T>(float at, Action<T> operation) where T : class
    {
        Events.Add(new ClipEvent(at, player =>
        {
            if (player.GetInParents<T>() is { } receiver)
            {
                operation(receiver);
            }
        }));
        return this;
    }

    /// <summary>How far each bone is from rest at a share of the clip, in the order in which they were written.</summary>
    public (string Bone, Vector4 Value)[] At(float share)
    {
        ClipFrame frame = Film.At(share);
        var values = new (string, Vector4)[Parts.Length];
        for (int i = 0; i < values.Length; i++)
        {
            values[i] = (Parts[i].Bone, frame[i]);
        }

        return values;
    }

    /// <summary>The same movement with left and right exchanged, also in the bones' names. Calls are left out.</summary>
    public Clip Mirrored(string name)
    {
        var mirrored = new Clip(name, Length) { Loops = Loops };
        mirrored.curves.AddRange(curves.Select(curve => curve.Mirrored()));
        mirrored.marks.AddRange(marks);
        return mirrored;
    }

    public override string ToString() => Name;

    internal override void CollectClips(List<Clip> clips) => clips.Add(this);

    internal override void Weigh(ParameterValues parameters, float weight, Span<float> weights) => weights[0] = weight;

    private Clip Wave(AnimatedProperty property, ClipWave wave)
    {
        CurveOf(bone, property).Add(wave);
        return this;
    }

    private ClipCurve CurveOf(string curveBone, AnimatedProperty property)
    {
        if (parts != null)
        {
            throw new InvalidOperationException($"Clip '{Name}' is in use and can't change any more.");
        }

        ClipCurve? curve = curves.Find(known => known.Bone == curveBone && known.Property == property);
        if (curve == null)
        {
            curve = new ClipCurve(curveBone, property);
            curves.Add(curve);
        }

        return curve;
    }
}

/// <summary>A moment in a clip at which something is called.</summary>
internal sealed record ClipEvent(float At, Action<Component> Call);
