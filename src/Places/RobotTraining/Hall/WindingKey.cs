/*
 * Runs a clockwork whose one store is tension, the seconds of running that are left. A touch calls
 * Wind, which adds to it and, if the spring was slack, collects the actors to be moved. OnUpdate
 * first turns the wings for a moment, then lets tension fall and calls Run, which ticks, sets the
 * speed of the collected animators and suggests moves. At zero, or when the key is destroyed,
 * LetGo gives the animators their normal speed back.
 */
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>
/// A key two storeys high. Whoever turns it winds up everybody: they move in jerks like tin toys, slower and slower, until the
/// spring has run down.
/// </summary>
internal sealed class WindingKey : Component
{
    private const float Height = 3.75f;
    private const float SecondsToATurn = 2.4f;
    /// <summary>
    /// Upper limit for tension: three quick touches give 2.4, 4.8 and then 7 instead of 7.2.
    /// </summary>
    private const float MostSeconds = 7;
    private const float SecondsOfWinding = 0.45f;
    private const float SecondsBetweenMoves = 1.3f;

    private static readonly BehaviourDescriptor[] Moves = [Can.Cheer, Can.Wave, Can.Happy, Can.Laugh, Can.Do(Emotions.Salute)];

    /// <summary>So dark that light and shade show on it: in the lamps of the hall yellow is only flat.</summary>
    private static readonly Color Gold = Color.FromHex("D99A1E");

    private static readonly Model Look = new("Winding key", make =>
    {
        make.IsOffGround = true;
        make.Can(1.35f, 0.2f, new Vector3(0, Height, 0.3f), RobotLook.Caramel, new Vector3(-90, 0, 0), round: 0.06f);
        for (int i = 0; i < 8; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * (i + 0.5f) / 8);
            make.Ball(0.1f, new Vector3(cosine * 1.12f, Height + sine * 1.12f, 0.08f), RobotLook.Yellow);
        }

        // A part of its own with its origin in the hub, so that turning it about z spins the wings
        // in place. AddTo finds it by this name.
        make.Part("Wings", new Vector3(0, Height, -0.3f), wings =>
        {
            wings.IsOffGround = true;
            wings.Can(0.44f, 0.8f, new Vector3(0, 0, 0.5f), RobotLook.Orange, new Vector3(-90, 0, 0), round: 0.1f);
            wings.Ball(0.3f, new Vector3(0, 0, -0.3f), Gold);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                wings.Tube([.. Rings.Upright(1.02f, 28)
                    .Select(point => point * new Vector3(1.12f, 1, 1) + new Vector3(0, side * 1.72f, 0))], 0.36f, Gold, steps: 2);
                wings.Rod(new Vector3(0, side * 0.2f, 0), new Vector3(0, side * 0.72f, 0), 0.34f, Gold);
            }
        });
    });

    [Required] public Transform? wings;

    /// <summary>
    /// Filled when a slack spring is wound and emptied by LetGo. In between it stays the same, so
    /// actors who come in later aren't moved until the next winding from slack.
    /// </summary>
    private readonly List<(IActor Actor, Animator Animator)> woundUp = [];
    private float angle;
    private float tension;
    private float turnsUntil;
    private float nextTick;
    private float nextMove;

    [Inject]
    private readonly ICastingService castingService = null!;

    public static SceneObject AddTo(Scene scene, Vector3 place)
    {
        SceneObject key = Look.AddTo(scene, place);
        // Belongs to the key and not to the wings, so it stays put while they turn.
        key.AddTouchBox(new Vector3(0, Height, -0.2f), new Vector3(3, 6.2f, 0.9f));
        key.Add<WindingKey>(it => it.wings = key.Find("Wings")!.Transform);
        return key;
    }

    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Wind()).AddTo(this);

    protected override void OnUpdate()
    {
        if (tension <= 0)
        {
            return;
        }

        if (Time.Now < turnsUntil)
        {
            // In the 0.45 seconds of winding this makes 180 degrees, half a turn. The ticks in Run
            // go the other way, and tension doesn't fall meanwhile.
            angle -= 400 * Time.Delta;
        }
        else
        {
            tension -= Time.Delta;
            Run();
        }

        wings!.LocalEulerAngles = new Vector3(0, 0, angle);
    }

    protected override void OnDestroy() => LetGo();

    private void Wind()
    {
        Transform.PlaySound("sfx_vtdt_key_wind");
        // With tension left the list is still full, and collecting again would enter everybody
        // twice.
        if (tension <= 0)
        {
            foreach (IActor actor in castingService.AllActors)
            {
                if (actor.Has(Traits.Humanoid) && actor.GetActorComponent<PrefabReferences>()?.Animator is { } animator)
                {
                    woundUp.Add((actor, animator));
                }
            }
        }

        tension = MathF.Min(tension + SecondsToATurn, MostSeconds);
        (turnsUntil, nextTick, nextMove) = (Time.Now + SecondsOfWinding, 0, 0);
    }

    private void Run()
    {
        // Tension has just been lowered, so this is the frame in which it runs out. The list is
        // empty before Wind can see a slack spring.
        if (tension <= 0)
        {
            LetGo();
            return;
        }

        // A tick, a jerk, and a rest that gets longer.
        float rest = float.Lerp(0.34f, 0.16f, tension / MostSeconds);
        if (Time.Now >= nextTick)
        {
            nextTick = Time.Now + rest;
            angle += 15;
            Transform.PlaySound("sfx_vtdt_tick");
        }

        // True for about 0.07 seconds after each tick. Then animators run at triple speed, and for
        // the remaining rest they all but stand still. Whoever is being dragged keeps the normal
        // speed.
        bool isJerk = nextTick - Time.Now > rest - 0.07f;
        foreach ((IActor actor, Animator animator) in woundUp)
        {
            if (animator.Exists())
            {
                animator.speed = actor.Has(Traits.Dragged) ? 1 : isJerk ? 3 : 0.06f;
            }
        }

        if (Time.Now >= nextMove)
        {
            nextMove = Time.Now + SecondsBetweenMoves;
            foreach ((IActor actor, Animator animator) in woundUp)
            {
                // Those busy with something else are left out of this round and looked at again
                // 1.3 seconds later.
                if (animator.Exists() && actor.Has(Traits.Idle))
                {
                    Rng.Pick(Moves).Suggest(castingService, actor).Subscribe().AddTo(this);
                }
            }
        }
    }

    /// <summary>
    /// Without this, animators would stay at the speed of the last jerk or rest. It may run twice,
    /// as the second time the list is empty.
    /// </summary>
    private void LetGo()
    {
        foreach ((_, Animator animator) in woundUp)
        {
            if (animator.Exists())
            {
                animator.speed = 1;
            }
        }

        woundUp.Clear();
    }
}
