using Bravonauts.Behaviours;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>Lets pairs of cups change places, one pair after the other. Both run round behind the others, so that the eye can follow them.</summary>
public sealed class CupsShuffler : Component
{
    /// <summary>How far behind the row the first of a pair runs, and how much farther the second.</summary>
    private const float Behind = 2;
    private const float Apart = 1.5f;

    /// <summary>In the order of their places. There they stand whenever nothing moves.</summary>
    [Required] public List<SceneObject> cups = [];

    /// <summary>By name they have to be in the same order as by duration.</summary>
    [Required] public List<ShuffleSound> durationToSound = [];

    [Inject]
    private readonly IAudioService audioService = null!;

    /// <summary>The cup that has got to each place.</summary>
    private SceneObject[] standing = [];

    /// <summary>
    /// Answers once, at the end, which places were swapped. Then each cup is back in its own place: they look alike,
    /// so what one saw go there is the cup that stands there.
    /// </summary>
    public Observable<IReadOnlyList<(int A, int B)>> ShuffleAsync(int shuffleQuantity, float shuffleDuration) => Cold.Defer(() =>
    {
        Vector3[] places = [.. cups.Select(static cup => cup.Transform.Position)];
        standing = [.. cups];
        IReadOnlyList<(int A, int B)> pairs = CreateShufflePairs(shuffleQuantity, cups.Count);
        return Observable.Concat(pairs.Select(pair => Shuffle(pair, shuffleDuration))).WhenEnded().Select(_ =>
        {
            for (int i = 0; i < places.Length; i++)
            {
                cups[i].Transform.Position = places[i];
                cups[i].Get<SoftBody>()?.BeginAnew();
            }

            return pairs;
        });
    });

    public string FindBestSound(float duration) =>
        (durationToSound.TakeWhile(sound => sound.idealDuration <= duration).LastOrDefault() ?? durationToSound[0]).shuffleSound;

    /// <summary>Nobody begins twice in a row.</summary>
    internal static IReadOnlyList<(int A, int B)> CreateShufflePairs(int count, int places)
    {
        var pairs = new (int A, int B)[count];
        int first = Rng.Range(0, places);
        for (int i = 0; i < count; i++)
        {
            pairs[i] = (first, Another(first));
            first = Another(first);
        }

        return pairs;

        int Another(int place) => (place + Rng.Range(1, places)) % places;
    }

    protected override void OnStart() => durationToSound.Sort(static (one, other) => string.CompareOrdinal(one.shuffleSound, other.shuffleSound));

    private static Vector3[] CreatePath(Vector3 from, Vector3 to, float zOffset) =>
        [from, new((from.X + to.X) / 2, from.Y, from.Z + Behind + zOffset), to];

    private Observable<Unit> Shuffle((int A, int B) places, float duration) => Cold.Defer(() =>
    {
        (SceneObject a, SceneObject b) = (standing[places.A], standing[places.B]);
        (standing[places.A], standing[places.B]) = (b, a);
        (Vector3 from, Vector3 to) = (a.Transform.Position, b.Transform.Position);
        audioService.PlaySoundGroup(FindBestSound(duration), from);
        return Join.AllEnded([Run(a, CreatePath(from, to, 0), duration), Run(b, CreatePath(to, from, Apart), duration)]);
    });

    private static Observable<Tween> Run(SceneObject cup, Vector3[] path, float duration) =>
        cup.Transform.MoveAlong(path.AsSpan(1), duration, PathType.CatmullRom).Ease(Ease.InOutSine).ToObservable();
}

/// <summary>What a swap of about this many seconds sounds like.</summary>
[Authored]
public sealed class ShuffleSound
{
    public string shuffleSound = "";
    public float idealDuration;
}
