/*
 * Builds a round striped tent, either as scenery through Pitch or as a place to sleep through
 * AddTo, which pitches one and adds a bed peg, a filter for guests and the activity. Look makes
 * the model, with the hem and the cheeks as parts of their own because LiftsHem moves them when
 * the tent is touched. Those parts are found by name, so the names in Look and in the lookups have
 * to agree. The front faces negative z, where the wall leaves a gap.
 */
using System.Collections;
using System.Numerics;
using System.Runtime.CompilerServices;
using Bravonauts.Casting;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.Rides;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>A round tent with a face, and with legs: when it is touched it lifts its hem, shows striped socks, and blushes.</summary>
public static class Tent
{
    private const float Radius = 1.3f;
    private const float WallHeight = 1.45f;
    private const float HemHeight = 0.55f;
    private const int Panels = 14;

    /// <summary>Tents of the same colours share their shape.</summary>
    private static readonly ConditionalWeakTable<RideColors, Model> Looks = [];

    /// <summary>One to sleep in: whoever is next goes in when it is touched.</summary>
    public static TentActivity AddTo(Scene scene, Standing place, RideColors colors)
    {
        SceneObject tent = Pitch(scene, place, colors);
        SceneObject bed = tent.Find("Bed")!;
        bed.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        SceneObject guests = new("Guests", tent.Transform);
        // Humanoids that are in the air or already sitting are kept out, so nobody is fetched from
        // a seat or a jump.
        guests.Add<TraitBasedActorFilter>(who => (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Humanoid], [Traits.InAir, Traits.Sitting]));
        return tent.Add<TentActivity>(it =>
        {
            (it.touchInputComponent, it.actorFilterObject) = (tent.Get<TouchInputComponent>(), guests);
            it.entryPoint = new SceneObject("Before the tent", tent.Transform, new Vector3(0, 0, -2.1f)).Transform;
            // The entry point doubles as the place where a sleeper gets off the peg, so it has to
            // be set before this line reads it.
            it.snapPeg = bed.Add<MonoSnapPeg>(peg => (peg.allowsProps, peg.unpegLocationForActors) = (false, it.entryPoint));
        });
    }

    /// <summary>One that only stands there, such as those of a funfair.</summary>
    public static SceneObject Pitch(Scene scene, Standing place, RideColors colors)
    {
        // The table compares keys by reference and holds them weakly: the same RideColors object
        // gives the same model again, an equal but separate one gets a model of its own, and an
        // entry can go once its colours are no longer used.
        SceneObject tent = Looks.GetValue(colors, Look).AddTo(scene, place);
        tent.AddTouchBox(new Vector3(0, 1.4f, 0.3f), new Vector3(2.7f, 2.8f, 1.4f));
        tent.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_boing_small");
        tent.Add<LiftsHem>(it => (it.hem, it.cheeks) = (tent.Find("Hem")!.Transform, tent.Find("Cheeks")!.Transform));
        return tent;
    }

    private static Model Look(RideColors colors) => new("Tent", make =>
    {
        (make.Finish, make.Detail) = (Finish.Dull, 0.6f);
        AddWall(make, colors, HemHeight, WallHeight);
        make.Part("Hem", default, hem =>
        {
            (hem.Finish, hem.Detail) = (Finish.Dull, 0.6f);
            // The hem stands 0.04 further out than the wall above it, so that it slides up in
            // front of that wall instead of through it.
            AddWall(hem, colors, 0.02f, HemHeight, radius: Radius + 0.04f);
        });
        make.Turned([new(1.2f, 0), new(1.5f, 0), new(0.85f, 0.5f), new(0.08f, 1.45f), new(0, 1.45f), new(0, 1.2f), new(0.7f, 0.4f)],
            new Vector3(0, WallHeight, 0), colors.Car(0), round: 0.03f);
        for (int i = 0; i < Panels; i++)
        {
            make.Ball(new Vector3(0.34f, 0.17f, 0.08f), OnWall(i + 0.5f, Radius + 0.1f, WallHeight - 0.02f), colors.Car(i),
                new Vector3(0, -360f / Panels * (i + 0.5f), 0));
        }

        // Inside it is dark and soft.
        make.Cutout(Outlines.Arched(1.1f, WallHeight), 0.06f, new Vector3(0, WallHeight / 2, 0.35f), Calm.Dusk, round: 0.01f);
        make.Can(1.15f, 0.1f, default, colors.Trim, round: 0.04f);
        (make.Finish, make.Detail) = (Finish.Shiny, 1);
        make.Rod(new Vector3(0, WallHeight + 1.3f, 0), new Vector3(0, WallHeight + 2, 0), 0.035f, colors.Trim);
        make.Cutout([new(0, -0.16f), new(0.5f, 0), new(0, 0.16f)], 0.04f, new Vector3(0.02f, WallHeight + 1.83f, 0), colors.Car(1), round: 0.01f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // An eye on the roof, and a leg that only shows when the hem is lifted.
            make.Ball(new Vector3(0.13f, 0.16f, 0.05f), new Vector3(side * 0.32f, WallHeight + 0.42f, -0.96f), Bright.White, new Vector3(50, 0, 0));
            make.Ball(new Vector3(0.075f, 0.1f, 0.05f), new Vector3(side * 0.3f, WallHeight + 0.41f, -1), Bright.Ink, new Vector3(50, 0, 0));
            for (int i = 0; i < 5; i++)
            {
                // Five rings of 0.1 stack up from 0.1 to 0.6, about 1.14 from the middle. That is
                // inside the wall's radius of 1.3, so the lowered hem, which ends at 0.55, hides
                // nearly the whole leg.
                make.Can(0.13f, 0.1f, new Vector3(side * 0.88f, 0.1f + i * 0.1f, -0.72f), i % 2 == 0 ? Bright.White : Bright.Cherry, round: 0.03f);
            }

            make.Ball(new Vector3(0.17f, 0.1f, 0.26f), new Vector3(side * 0.9f, 0.08f, -0.84f), Bright.Ink);
        }

        // The part's own origin lies between the cheeks, so scaling it makes them grow in place on
        // the roof and not up from the ground.
        make.Part("Cheeks", new Vector3(0, WallHeight + 0.22f, -1.2f), cheeks =>
        {
            cheeks.CastsShadow = false;
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                cheeks.Ball(new Vector3(0.2f, 0.13f, 0.04f), new Vector3(side * 0.56f, 0, 0.12f), Bright.Pink, new Vector3(48, -side * 22, 0));
            }
        });
        make.Spot("Bed", new Vector3(0, 0.1f, -0.35f));
        make.Obstacle(new Vector3(2.2f, 1.4f, 2), default);
    });

    /// <summary>Striped, with a way in.</summary>
    private static void AddWall(ModelBuilder make, RideColors colors, float from, float to, float radius = Radius)
    {
        // Panels 0 and 13 are left out. They meet at the middle of the front, so the way in is 2 ×
        // 360 / 14, about 51 degrees, or some 1.13 wide at radius 1.3.
        for (int i = 1; i < Panels - 1; i++)
        {
            float angle = 360f / Panels * (i + 0.5f);
            // Flat panels need 2 × 1.3 × tan(180° / 14), about 0.593, to meet at their edges,
            // while the arc is just 0.583 long. The factor 1.02 makes it 0.595 and closes the
            // seams.
            make.Block(new Vector3(MathF.Tau * radius / Panels * 1.02f, to - from, 0.06f), OnWall(i + 0.5f, radius, from), colors.Car(i),
                new Vector3(0, -angle, 0), round: 0.02f);
        }
    }

    /// <summary>Round the tent, from the middle of its front.</summary>
    private static Vector3 OnWall(float panel, float radius, float height)
    {
        (float sine, float cosine) = MathF.SinCos(MathF.Tau * panel / Panels);
        // Panel 0 gives the front at (0, height, -radius), 3.5 the side at positive x, and 7 the
        // back.
        return new Vector3(sine * radius, height, -cosine * radius);
    }
}

/// <summary>Shows what is below, and is ashamed of it.</summary>
internal sealed class LiftsHem : Component
{
    /// <summary>
    /// Takes the hem from between 0.02 and 0.55 to between 0.52 and 1.05, still below the roof's
    /// edge at 1.45.
    /// </summary>
    private const float Lifted = 0.5f;

    [Required] public Transform? hem;
    [Required] public Transform? cheeks;

    /// <summary>
    /// Null while nothing is being shown; this is what lets the next touch start a show.
    /// </summary>
    private Routine? show;

    protected override void OnStart()
    {
        // The model has the cheeks at full size, so they are hidden here before the first touch.
        cheeks!.LocalScale = Vector3.Zero;
        // A touch during a running show is dropped, not queued. Two shows at once would pull the
        // same hem and cheeks in different directions.
        Get<ITouchInputComponent>()!.OnPointerDown.Where(_ => show == null).Subscribe(_ => show = StartRoutine(Show())).AddTo(this);
    }

    /// <summary>
    /// Takes about 3.3 seconds in all: 0.3 up, 0.9 held, 0.16 down, 0.3 to blush, 1.2 held and 0.4
    /// to fade. The punch at the start is not waited for, so it runs alongside the rising hem.
    /// </summary>
    private IEnumerator Show()
    {
        Transform.PunchScale(new Vector3(0.04f, -0.06f, 0.04f), 0.5f, vibrato: 5);
        yield return hem!.MoveLocalTo(new Vector3(0, Lifted, 0), 0.3f).Ease(Ease.OutBack);
        yield return Wait.Seconds(0.9f);
        Transform.PlaySound("sfx_Zbv_swish_small");
        yield return hem!.MoveLocalTo(Vector3.Zero, 0.16f).Ease(Ease.InQuad);
        yield return cheeks!.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
        yield return Wait.Seconds(1.2f);
        yield return cheeks!.ScaleTo(0, 0.4f).Ease(Ease.InQuad);
        // Has to stay the last step, and be reached on any path added later, or the tent would
        // never answer a touch again.
        show = null;
    }
}
