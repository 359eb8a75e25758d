/*
 * Builds a hanging star that takes five taps, bursts into treats and comes back after a while.
 * AddTo creates one strength attribute and shares it between the tap logic in Bursts, the sound
 * and the row of hearts, so lowering the value is all a tap has to do for the display to follow.
 * The last tap starts a routine that hides the star, spawns the treats, waits, and refills the
 * strength. Treats nobody takes are cleared away by a separate source and activity on the frame.
 */
using System.Collections;
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Content.Shell;
using Bravonauts.Handling;
using Bravonauts.Older;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>A paper star full of treats. Each tap costs it one of its hearts, and the last one bursts it.</summary>
public static class Pinata
{
    private const int Strength = 5;
    /// <summary>
    /// Height of the crossbar. The star hangs from it and the hearts float above it, so both move
    /// when it changes.
    /// </summary>
    private const float Beam = 3.5f;
    private const float HeartSize = 0.34f;

    public static SceneObject AddTo(Scene scene, Standing place, RideColors colors)
    {
        SceneObject frame = Shape(colors).AddTo(scene, place);
        SceneObject star = frame.Find("Star")!;
        // Made anew in each call, so that two pinatas in one scene do not lose their hearts
        // together.
        IntegerAttribute strength = new() { Name = "Strength", attributeMaxValue = Strength };
        // Centred on the star's body, which hangs 1.05 below the part's origin on the beam.
        star.AddTouchBox(new Vector3(0, -1.05f, 0), new Vector3(1.7f, 1.7f, 0.8f));
        star.Add<HeardWhenTouched>();
        frame.AnswerTouch("sfx_knock", swing: 3);
        frame.Add<Bursts>(it => (it.star, it.strength) = (star, strength));
        frame.Add<AttributeSFX>(it => (it.attribute, it.attributeLoweredCustomEvent) = (strength, "BalloonTap"));
        AddHearts(frame, strength);
        SceneObject left = new("Left treats", frame.Transform);
        // Treats are found by traits alone, not by which pinata dropped them. One that is held up
        // or pegged does not match.
        left.Add<TraitBasedActorSource>(it => (it.mustHaveTraits, it.cantHaveTraits) = ([Traits.Candy, Traits.Idle], [Traits.Pegged, Traits.InAir]));
        left.Add<quillory.bulkavalorix.castingSystem.DestroyActorDelayActivity>(it =>
        {
            (it.delay, it.actorSourceObject) = (15, left);
            it.mappings.Add(new()
            {
                trait = Traits.Candy,
                destructionParticle = Particles.DustPuff.Get<ParticleSystem>(),
                soundGroup = "sfx_vanish"
            });
        });
        return frame;
    }

    private static void AddHearts(SceneObject frame, IntegerAttribute strength)
    {
        Canvas board = new SceneObject("Hearts", frame.Transform, new Vector3(0, Beam + 0.42f, -0.1f)).Add<Canvas>(it => it.mode = CanvasMode.World);
        // Wide enough for five hearts and their gaps: 5 * 0.34 * 1.2 = 2.04, while they need 5 *
        // 0.34 + 4 * 0.068 = 1.97.
        RowLayout row = board.AddElement<RowLayout>("Row", new Vector2(Strength * HeartSize * 1.2f, HeartSize),
            author: it => it.spacing = HeartSize * 0.2f);
        SceneObject heart = new("Heart") { Layer = Layers.UI };
        heart.Add<UIRect>().Size = new Vector2(HeartSize);
        row.SceneObject.Add<AttributeSpriteBasedIndication>(it =>
        {
            (it.attribute, it.layoutParent) = (strength, row.Transform);
            // The image takes no rays, so the hearts do not catch taps.
            it.attributeUnitPrefab = heart.Add<Image>(image => (image.color, image.takesRays) = (Bright.Cherry, false));
            it.activeSprite = ParentIcons.Heart;
            // The function is the distance to a circle of radius 0.24, so a lost heart leaves a
            // small dot in its place.
            it.inactiveSprite = new Sprite(Dots.Shape("Lost heart", 64, static at => at.Length() - 0.24f));
        });
    }

    private static Model Shape(RideColors colors) => new("Pinata", make =>
    {
        const float half = 1.45f;
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            make.Can(0.1f, Beam, new Vector3(side * half, 0, 0), colors.Frame);
            make.Can(0.32f, 0.1f, new Vector3(side * half, 0, 0), colors.Trim, round: 0.04f);
            make.Ball(0.15f, new Vector3(side * half, Beam + 0.08f, 0), colors.Trim);
        }

        make.Rod(new Vector3(-half, Beam, 0), new Vector3(half, Beam, 0), 0.08f, colors.Frame);
        // The origin is on the beam, not in the star's middle, so that a punch to its rotation
        // swings it like a pendulum.
        make.Part("Star", new Vector3(0, Beam, 0), star =>
        {
            Vector3 middle = new(0, -1.05f, 0);
            star.Rod(default, middle, 0.03f, Bright.Cream);
            star.Ball(0.46f, middle, colors.Car(0));
            const int points = 7;
            for (int i = 0; i < points; i++)
            {
                // Turns run clockwise from straight up, 360 / 7 or about 51 degrees apart. For i =
                // 1 the way is (0.78, 0.62), and the cone, built upright, is turned by -51 about z
                // to match.
                float turn = i * 360f / points;
                (float sin, float cos) = MathF.SinCos(turn * MathF.PI / 180);
                Vector3 way = new(sin, cos, 0);
                star.Turned([new(0.24f, 0), new(0.16f, 0.2f), new(0.03f, 0.5f)], middle + way * 0.34f, colors.Car(i + 1),
                    new Vector3(0, 0, -turn), round: 0.02f, sides: 14);
                star.Ball(0.07f, middle + way * 0.86f, Bright.White);
            }

            star.Can(0.3f, 0.05f, middle + new Vector3(0, 0, -0.4f), Bright.White, new Vector3(-90, 0, 0), round: 0.02f);
            star.Cutout(Outlines.Heart(0.3f), 0.06f, middle + new Vector3(0, 0, -0.47f), Bright.Cherry, round: 0.02f);
        });
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            make.Obstacle(new Vector3(0.2f, 1, 0.2f), new Vector3(side * half, 0, 0));
        }
    });
}

internal sealed class Bursts : Component
{
    private const int Treats = 5;
    private const float SecondsWithout = 5;

    /// <summary>
    /// Static, so all pinatas share these three templates. Only copies of them are ever put before
    /// the child.
    /// </summary>
    private static readonly MonoActor[] Filling =
        [.. new[] { Food.Cupcake, Food.Cookie, Food.LittleIceCream }
            .Select(static treat => Thing.Make(treat, Traits.Food, Traits.Candy).Get<MonoActor>()!)];

    [Required] public SceneObject? star;
    [Required] public IntegerAttribute? strength;

    [Inject]
    private readonly ICastingService castingService = null!;

    /// <summary>
    /// With no strength left the star is burst or on its way back, and taps do not count until the
    /// refill.
    /// </summary>
    protected override void OnStart() =>
        star!.Get<ITouchInputComponent>()!.OnPointerClick.Where(_ => strength!.Value > 0).Subscribe(_ => Hit()).AddTo(this);

    private void Hit()
    {
        strength!.Value--;
        Vector3 middle = star!.Transform.Position - Vector3.UnitY;
        Particles.Confetti.Spawn(middle, Quaternion.Identity);
        if (strength.Value > 0)
        {
            // Swings to alternate sides: the first four taps leave 4, 3, 2 and 1, which give 28,
            // -28, 28 and -28. The fifth leaves 0 and bursts it.
            star.Transform.PunchRotation(new Vector3(0, 0, strength.Value % 2 == 0 ? 28 : -28), 1.4f, vibrato: 6);
        }
        else
        {
            StartRoutine(Burst(middle));
        }
    }

    private IEnumerator Burst(Vector3 middle)
    {
        Transform.PlaySound("sfx_pop");
        Transform.PlaySound("sfx_success");
        Particles.Stars.Spawn(middle, Quaternion.Identity);
        // The routine runs on the frame, which stays active while the star is switched off, so it
        // can bring the star back.
        star!.SetActive(false);
        for (int i = 0; i < Treats; i++)
        {
            // Five treats from three templates: cupcake, cookie, ice cream, cupcake, cookie. They
            // are spread 0.38 apart from -0.76 to 0.76, and registered so that the casting service
            // knows the copies.
            castingService.RegisterActor(Filling[i % Filling.Length]
                .Spawn(middle + new Vector3((i - (Treats - 1) / 2f) * 0.38f, Rng.Range(-0.3f, 0.5f), -0.7f), Quaternion.Identity));
        }

        yield return Wait.Seconds(SecondsWithout);
        star.SetActive(true);
        // Starts almost at nothing so that the star seems to grow back. The growth is not waited
        // for, so the refill below follows at once and taps count again while it is still growing.
        star.Transform.LocalScale = Vector3.One * 0.05f;
        star.Transform.ScaleTo(1, 0.6f).Ease(Ease.OutBack);
        strength!.Value = strength.MaxValue;
    }
}
