using System.Numerics;
using System.Runtime.CompilerServices;
using Bravonauts;
using Bravonauts.Casting;
using Bravonauts.Effects;
using R3;

namespace Rehearsals;

/// <summary>
/// Tells what is there, or gone, from one frame to the next: in full view, and neither growing, shrinking nor fading, nor in a cloud.
/// </summary>
internal sealed class PopWatch : Component
{
    private const int FramesUntilCalm = 20;
    private const int FramesToGrow = 8;

    /// <summary>If more of the picture changes, it is another view.</summary>
    private const float AnotherView = 0.8f;
    private const int FewestForView = 12;

    private readonly ConditionalWeakTable<Renderer, Sighting> sightings = [];
    private readonly List<Sighting> shown = [];
    private readonly List<Sighting> come = [];
    private readonly List<Sighting> gone = [];

    /// <summary>All that is new, also what is too small to be told.</summary>
    private readonly List<Sighting> replacing = [];

    /// <summary>However small they were.</summary>
    private readonly List<Sighting> limbsPutAway = [];

    /// <summary>They have come, and may still grow.</summary>
    private readonly List<Sighting> beginnings = [];
    private readonly HashSet<string> told = [];
    private Cover cover = null!;
    private int frames;
    private int width;

    [Inject("main", Optional = true)]
    private readonly Camera? mainCamera;

    public static void Watch(Scene scene) => scene.Create("Pop watch").Add<PopWatch>();

    /// <summary>The rehearsal itself sets the picture down somewhere else, where it comes to rest within so many seconds.</summary>
    public static void Forget(Scene scene, float seconds) =>
        scene.FindAll<PopWatch>().ForEach(watch => watch.frames = -(int)(seconds * Clock.FramesPerSecond));

    protected override void OnStart()
    {
        if (mainCamera != null)
        {
            cover = new Cover(mainCamera);

            Visibility visibility = Stage.Get<Visibility>();
            visibility.Leaves += NoteLimb;
            Own(Disposable.Create(() => visibility.Leaves -= NoteLimb));
            Own(Stage.On(FramePhase.Settled, Look));
        }
    }

    private void Look()
    {
        cover.Look(Stage);
        int before = shown.Count;
        FindWhatCame();
        FindWhatWent();
        beginnings.RemoveAll(IsDecided);
        bool isAnotherView = before >= FewestForView && gone.Count(static past => past.HasGoneAtOnce) + come.Count > before * AnotherView;
        frames = mainCamera!.IsOn && !HasNewShape() ? frames + 1 : 0;
        if (frames >= FramesUntilCalm && !cover.IsVeiled && !isAnotherView)
        {
            ForgetWhatWasReplaced();

            // An image stands where somebody has just been seen.
            beginnings.AddRange(come.Where(now => !AfterImage.Is(now.Thing) && !IsHeld(now.Thing) && IsInFullView(now)));
            foreach (Sighting past in gone.Where(past => past.HasGoneAtOnce && !AfterImage.Is(past.Thing) && IsInFullView(past)))
            {
                Tell(past, "gone", frames: 1);
            }
        }

        limbsPutAway.Clear();
    }

    /// <summary>A wider window shows at once what stands beside.</summary>
    private bool HasNewShape()
    {
        int before = width;
        width = Stage.Get<Screen>().Width;
        return width != before;
    }

    /// <summary>
    /// What was just touched may be swapped while it still shakes, and a picture for a smaller one. One thing may be made of more parts than
    /// the other.
    /// </summary>
    private void ForgetWhatWasReplaced()
    {
        come.RemoveAll(now => gone.Exists(now.CoversPlaceOf) || limbsPutAway.Exists(now.IsLimbLike));
        foreach (Sighting now in replacing)
        {
            if (gone.Where(now.IsLike).MinBy(past => (!past.HasGoneAtOnce, !now.IsNamedLike(past), Vector2.Distance(now.Place, past.Place))) is { } past)
            {
                come.Remove(now);
                gone.RemoveAll(part => part == past || past.CoversPlaceOf(part));
            }
        }
    }

    private void NoteLimb(Renderer renderer)
    {
        if (renderer is SkinnedMeshRenderer && sightings.TryGetValue(renderer, out Sighting? limb))
        {
            limbsPutAway.Add(limb);
        }
    }

    private void FindWhatCame()
    {
        come.Clear();
        replacing.Clear();
        foreach (Renderer renderer in Stage.Get<Visibility>().RendererSpan)
        {
            if (renderer is not (MeshRenderer { mesh: not null } or SkinnedMeshRenderer or SpriteRenderer { sprite: not null }))
            {
                continue;
            }

            if (!sightings.TryGetValue(renderer, out Sighting? sighting))
            {
                sightings.Add(renderer, sighting = new Sighting(renderer, mainCamera!));
            }

            bool isShown = sighting.Look();
            if (sighting.IsNew)
            {
                replacing.Add(sighting);
            }

            if (isShown)
            {
                shown.Add(sighting);
                if (sighting.FirstFrame == Time.Frame)
                {
                    come.Add(sighting);
                }
            }
        }
    }

    private void FindWhatWent()
    {
        gone.Clear();
        for (int i = shown.Count - 1; i >= 0; i--)
        {
            Sighting sighting = shown[i];
            if (sighting.IsThere && sighting.IsNoticeable)
            {
                continue;
            }

            shown[i] = shown[^1];
            shown.RemoveAt(shown.Count - 1);
            sighting.Leave();
            gone.Add(sighting);
        }
    }

    /// <summary>A finger may be as fast as it likes.</summary>
    private static bool IsHeld(Renderer thing) => thing.SceneObject.GetInParents<MonoActor>()?.Has(Traits.Dragged) == true;

    private bool IsInFullView(Sighting seen) => !seen.IsLight
        && !cover.Hides(seen, other => other != seen.Thing && sightings.TryGetValue(other, out Sighting? its) && its.FirstFrame != Time.Frame);

    /// <summary>Tells what came all at once, as soon as one knows that it doesn't grow.</summary>
    private bool IsDecided(Sighting beginning)
    {
        long passed = Time.Frame - beginning.FirstFrame;
        if (beginning.IsThere && passed < FramesToGrow)
        {
            return false;
        }

        if (beginning.HasComeAtOnce)
        {
            Tell(beginning, "there", passed);
        }

        return true;
    }

    /// <summary>Of each thing only once.</summary>
    private void Tell(Sighting seen, string how, long frames)
    {
        if (told.Add(seen.Name + how))
        {
            double moment = Stage.Clock.RealNow.TotalSeconds - (double)frames / Clock.FramesPerSecond;
            string where = $"at {moment:0.00} s, {seen.Size * Screen.Height:0} dots large at {seen.Place.X:0.00} {seen.Place.Y:0.00}";
            Log.Warning($"{seen.Name} is {how} from one frame to the next, {where}.");
        }
    }
}
