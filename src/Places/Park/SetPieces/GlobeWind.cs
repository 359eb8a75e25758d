/*
 * Answers a click with a burst of petals and, unless a swap is already running, sends the hair of
 * the visible civilians one head further and later back. Blow collects the owners once, and both
 * flights use that same list, so every hair finds the head it came from. Three timers, all counted
 * from the click, lead through it: hair leaves after 0.5 seconds, turns back after 3.9, and after
 * 4.7 the next swap may begin. Between clicks only isBlowing is remembered.
 */
using R3;

namespace Bravonauts.Places.Park;

/// <summary>
/// Who spins the globe makes a wind: it blows everybody's hair one head further, with a swarm of petals. A moment later the wind turns, and
/// everybody has his own again.
/// </summary>
public sealed class GlobeWind : Component
{
    private const float SecondsBeforeGust = 0.5f;
    private const float SecondsOfFlight = 0.8f;
    private const float SecondsWithWrongHair = 2.6f;
    private const float HeightOfFlight = 1.1f;

    /// <summary>
    /// Built once, when the class is first used, and then only a template from which each click
    /// spawns a burst.
    /// </summary>
    private static readonly SceneObject Petals = MakePetals();

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>
    /// True from an accepted click until the hair is back. A second swap in between would mix up
    /// two lists of owners.
    /// </summary>
    private bool isBlowing;

    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => Blow()).AddTo(this);

    private void Blow()
    {
        // Comes before the check, so petals fly at every click, even during a swap or with nobody
        // there to blow at.
        Petals.Spawn(mainCamera.Transform.Position + new Vector3(-7, 0.4f, 14), Quaternion.Identity);
        if (isBlowing)
        {
            return;
        }

        // Sorted by x, so that the next in the list is the neighbour on the side the petals fly
        // to. Actors without a face anchor or without an object called "Hair" drop out here, and
        // the rest needs no checks for null.
        List<(Transform Hair, Transform Head)> owners = [.. castingService.AllActors
            .Where(actor => actor.Has(Traits.Civilian) && actor.IsSeenBy(mainCamera, "face"))
            .OrderBy(static actor => actor.Place().X)
            .Select(static actor => ((Component)actor).Get<PrefabReferences>()?.FaceAnchor)
            .OfType<Transform>()
            .Select(static head => (Hair: head.SceneObject.Find("Hair")?.Transform!, Head: head))
            .Where(static owner => owner.Hair != null)];
        // With a single owner the next head would be his own: (0 + 1) % 1 is 0.
        if (owners.Count < 2)
        {
            return;
        }

        // Set only after the early return, since nothing would clear it if no timers were started.
        isBlowing = true;
        After.Seconds(SecondsBeforeGust).Subscribe(_ =>
        {
            Transform.PlaySound("sfx_whoosh_big");
            for (int i = 0; i < owners.Count; i++)
            {
                // With three owners the hair goes 0 to 1, 1 to 2, and the last one 2 to 0.
                Fly(owners[i].Hair, owners[(i + 1) % owners.Count].Head);
            }

            // Only those under a cap can laugh.
            Observable.Merge(castingService.AllActors.Where(actor => actor.Has(Traits.Hero) && actor.IsSeenBy(mainCamera, "face"))
                .Select(hero => Can.Laugh.Suggest(castingService, hero)).ToList()).Subscribe().AddTo(this);
        }).AddTo(this);
        After.Seconds(SecondsBeforeGust + SecondsOfFlight + SecondsWithWrongHair).Subscribe(_ =>
        {
            Transform.PlaySound("sfx_whoosh");
            // The hair now hangs on the neighbour, but the list still holds the head it had at the
            // click.
            owners.ForEach(static owner => Fly(owner.Hair, owner.Head));
        }).AddTo(this);
        After.Seconds(SecondsBeforeGust + 2 * SecondsOfFlight + SecondsWithWrongHair).Subscribe(_ => isBlowing = false).AddTo(this);
    }

    private static void Fly(Transform hair, Transform head)
    {
        // Seconds lie between the click and the flight, and an actor may have gone by then.
        if (!hair.Exists() || !head.Exists())
        {
            return;
        }

        hair.KillTweens();
        hair.SetParent(head);
        // Read after SetParent, so that both are relative to the new head and the flight can end
        // at zero.
        Vector3 from = hair.LocalPosition;
        Quaternion turn = hair.LocalRotation;
        float flown = 0;
        Tweens.Value(() => flown, share =>
        {
            flown = share;
            if (hair.Exists())
            {
                // The sine adds a bow: nothing at the start and the end, and the full 1.1 halfway.
                // The spin below makes one whole turn, so it too ends where the hair belongs.
                hair.LocalPosition = Vector3.Lerp(from, Vector3.Zero, share) + new Vector3(0, MathF.Sin(share * MathF.PI) * HeightOfFlight, 0);
                hair.LocalRotation = Quaternion.Slerp(turn, Quaternion.Identity, share) * Rotations.FromEuler(0, 360 * share, 0);
            }
        }, 1, SecondsOfFlight).Ease(Ease.InOutSine);
    }

    private static SceneObject MakePetals()
    {
        var burst = new SceneObject("Petals");
        burst.Add<ParticleSystem>(it =>
        {
            Particles.MakeConfetti(it);
            it.duration = 0.8f;
            it.bursts = [new ParticleBurst((34, 40))];
            it.area = new Vector3(1, 5, 3);
            it.towards = Vector3.UnitX;
            it.spread = (0, 14);
            it.speed = (8, 13);
            it.drag = 0.15f;
            it.gravity = 0.03f;
            it.lifetime = (1.6f, 2.4f);
            it.destroysItself = true;
            it.startColors = new Gradient((0, ParkLook.Blossom), (0.5f, ParkLook.Petal), (1, Color.FromHex("F58FB4")));
        });
        return burst;
    }
}
