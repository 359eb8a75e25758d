/*
 * Raises a column of boulders under refTransform, keeps it there and sinks it again. Play builds
 * the parts through Prepare on first use and runs Rise, Stop runs Sink, and both share the routine
 * in change, so that one replaces the other. The routines set rise and dent; OnLateUpdate reads
 * them through Center and moves column, spiral and dust to it. IsPlaying ends when the sinking
 * begins, but shouldUpdate only when it is over. refTransform must be set before Play.
 */
using System.Collections;
using System.Numerics;
using quillory.prototyping;

namespace quillory;

/// <summary>
/// A column of boulders in rings that turn against each other, from the ground to somebody's feet, with a spiral of wind inside
/// and dust that it draws in. All its parts are made once.
/// </summary>
public sealed class BouldersEffect : Component, IBouldersEffect
{
    private const float SecondsToRise = 0.5f;
    private const float SecondsOfPunch = 0.3f;
    private const float DepthOfPunch = 0.25f;
    private const float FeetDegreesPerSecond = 60;

    public Transform? refTransform;

    /// <summary>Carries a <see cref="MyParticle"/>, and a renderer if boulders are to have colours.</summary>
    [Required] public SceneObject? boulderPrefab;

    /// <summary>The widest ring's radius for each unit of height.</summary>
    public float diameterMultiplier = 0.5f;

    /// <summary>Degrees per second.</summary>
    public float individualBoulderRotSpeed = 90;
    public Gradient boulderColorGradient = new(Color.White, Color.White);
    public float boulderRadius = 0.5f;
    /// <summary>
    /// Must be at least 1, because Prepare shrinks boulder 0. It is read once, so a later change
    /// has no effect.
    /// </summary>
    public int boulderPoolSize = 40;

    /// <summary>Of the first of the two boulders on which the feet stand; the other lies opposite.</summary>
    public Vector3 feetBouldersOffset = new(0.095f, -0.093f, 0);
    public float feetBoulderScale = 0.6f;
    public VortexSpiral spiral = new();
    public VortexDust dust = new();

    private BoulderColumn? column;
    private MyParticle[] feetBoulders = [];
    private SceneObject? pool;
    private Routine? change;
    private Routine? punch;
    /// <summary>
    /// Added to the reference: minus its height puts the centre on the ground, zero puts it at the
    /// feet.
    /// </summary>
    private Vector3 rise;
    private float dent;
    private bool shouldUpdate;

    public bool IsPlaying { get; private set; }

    private Vector3 Reference => refTransform!.Position;

    /// <summary>The feet, and below them while it rises or sinks.</summary>
    private Vector3 Center => Reference + rise - new Vector3(0, dent, 0);

    private Vector3 Floor => Reference with { Y = 0 };

    public void SetRefTransform(Transform newRef) => refTransform = newRef;

    public void Play()
    {
        Prepare();
        change?.Stop();
        change = StartRoutine(Rise());
    }

    /// <summary>
    /// A second call while it sinks does nothing, so the sinking does not begin anew.
    /// </summary>
    public void Stop()
    {
        if (IsPlaying)
        {
            change?.Stop();
            change = StartRoutine(Sink());
        }
    }

    public void Punch(float magnitude = 10)
    {
        // Boulders still showing are scattered even while the column sinks; the dent is only for a
        // column that plays.
        column?.Scatter(magnitude);
        if (IsPlaying)
        {
            // Two of these routines at once would both write dent, so a new punch starts over
            // instead of adding to the last.
            punch?.Stop();
            punch = StartRoutine(Dent());
        }
    }

    protected override void OnStart()
    {
        if (refTransform != null)
        {
            Prepare();
        }
    }

    /// <summary>
    /// The pool stands in the active scene and holds the boulders and dust puffs, so it has to be
    /// removed here.
    /// </summary>
    protected override void OnDestroy() => pool?.Destroy();

    protected override void OnPhysicsStep()
    {
        if (shouldUpdate)
        {
            dust.Pull((IsPlaying ? Reference : Floor) + Vector3.UnitY * 0.5f, Transform.Right);
        }
    }

    protected override void OnLateUpdate()
    {
        // If the reference is gone, all parts stay where they were. Past this check column is set,
        // since only Rise turns shouldUpdate on, and Play prepares first.
        if (!shouldUpdate || !refTransform.Exists())
        {
            return;
        }

        Vector3 center = Center;
        column!.Turn(center);
        for (int i = 0; i < feetBoulders.Length; i++)
        {
            int side = i == 0 ? 1 : -1;
            // The feet boulders hang on Reference, not Center, so they neither rise nor dent with
            // the column. The second mirrors the first: X is 0.095 and -0.095 by default.
            feetBoulders[i].Transform.Position = Reference + feetBouldersOffset with { X = side * feetBouldersOffset.X };
            feetBoulders[i].Transform.Rotate(new Vector3(0, 0, side * FeetDegreesPerSecond * Time.Delta));
        }

        spiral.Turn(Transform, center);
        dust.Blow(center, spiral, Time.Delta);
    }

    private void Prepare()
    {
        if (column != null)
        {
            return;
        }

        // Comes before any call of Make, which places what it spawns under the pool.
        pool = Stage.Scenes.Active.Create("Boulders and dust");
        MyParticle[] boulders = Make(boulderPrefab!, boulderPoolSize);
        for (int i = 0; i < boulders.Length; i++)
        {
            // The colours repeat in threes, at 0, 1/3 and 2/3 of the gradient.
            Paint(boulders[i], i % 3 / 3f);
        }

        // The one at the top is a little smaller.
        boulders[0].Transform.LocalScale *= 0.9f;
        column = new BoulderColumn(this, boulders);
        feetBoulders = Make(boulderPrefab!, 2);
        Array.ForEach(feetBoulders, boulder => Paint(boulder, 0));
        Transform.Position = Floor;
        spiral.Prepare();
        dust.Prepare(count => Make(dust.dustPuffParticlePrefab!, count));
    }

    private MyParticle[] Make(SceneObject template, int count)
    {
        var made = new MyParticle[count];
        for (int i = 0; i < count; i++)
        {
            made[i] = template.Spawn(parent: pool!.Transform).Get<MyParticle>()!;
            made[i].SetActive(false);
        }

        return made;
    }

    private void Paint(MyParticle boulder, float share) =>
        boulder.GetInChildren<Renderer>(includeInactive: true)?.Overrides.SetColor(new ShaderProperty("_Color"),
            boulderColorGradient.Evaluate(share));

    private IEnumerator Rise()
    {
        IsPlaying = shouldUpdate = true;
        spiral.Show(true);
        Vector3 floor = Floor;
        column!.Bury(floor - Vector3.UnitY);
        Array.ForEach(feetBoulders, static boulder => boulder.SetActive(true));
        for (float elapsed = 0; elapsed < SecondsToRise; elapsed += Time.Delta)
        {
            float share = elapsed / SecondsToRise;
            ScaleFeet(share);
            // The floor is kept from the start while Reference is read anew, so the column still
            // ends at feet that move. With feet 3 high, after 0.25 seconds rise is -1.5 and the
            // centre is at 1.5.
            rise = (floor - Reference) * (1 - share);
            yield return null;
        }

        ScaleFeet(1);
        rise = Vector3.Zero;
    }

    private IEnumerator Sink()
    {
        IsPlaying = false;
        spiral.Show(false);
        (Vector3 start, Vector3 floor) = (Reference, Floor);
        for (float elapsed = 0; elapsed < SecondsToRise; elapsed += Time.Delta)
        {
            float share = elapsed / SecondsToRise;
            ScaleFeet(1 - share);
            // Taking Reference off again cancels it in Center, so the column sinks where it stood
            // when this began, even if the reference moves away.
            rise = Vector3.Lerp(start, floor, share) - Reference;
            yield return null;
        }

        Array.ForEach(feetBoulders, static boulder => boulder.SetActive(false));
        // The boulders lag behind the centre, so this waits for the top one. Turn aims it at 0.67
        // of a radius below the ground, about 0.33 for radius 0.5, so it does pass zero.
        while (column!.IsAboveGround)
        {
            // Wherever its master has gone.
            rise = floor - Reference;
            yield return null;
        }

        // Until now OnLateUpdate had to go on, or the top boulder would not have moved and the
        // wait would not end.
        shouldUpdate = false;
        column.Hide();
        dust.Settle();
    }

    private IEnumerator Dent()
    {
        for (float elapsed = 0; elapsed < SecondsOfPunch; elapsed += Time.Delta)
        {
            // Deepest at once, then easing back: 0.25 at first, about 0.19 after half the time.
            dent = DepthOfPunch * (1 - Easing.Quadratic.In(elapsed / SecondsOfPunch));
            yield return null;
        }

        dent = 0;
    }

    private void ScaleFeet(float share)
    {
        foreach (MyParticle boulder in feetBoulders)
        {
            boulder.Transform.LocalScale = new Vector3(feetBoulderScale * share);
        }
    }
}
