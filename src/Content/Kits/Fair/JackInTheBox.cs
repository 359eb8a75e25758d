/*
 * Builds a crank box whose figure springs out when tapped and frightens idle or floating humanoids
 * nearby. AddTo makes the model and two carriers, each pairing a Frights source with one reaction,
 * being scared or fleeing. JumpsOut waits for a click and then runs one routine from opening to
 * closing. In the middle of it each actor within reach is told to one of the two sources, and the
 * reaction on that carrier does the rest.
 */
using System.Collections;
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.Older;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>
/// A box with a crank. Out comes something that frightens everybody near: some wobble or fall over, the children run for it, and who floats
/// throws its balloon away.
/// </summary>
public static class JackInTheBox
{
    public static SceneObject AddTo(Scene scene, Standing place, RideColors colors)
    {
        OlderAbilities.AddTo(scene);
        SceneObject box = Shape(colors.Frame, colors.Trim, colors.Car(0)).AddTo(scene, place);
        // The box is 1.5 wide although the body is only 1.1, because the crank reaches out to x =
        // 0.55 + 0.2 = 0.75 and should answer a tap too.
        box.AddTouchBox(new Vector3(0, 0.6f, 0), new Vector3(1.5f, 1.3f, 1.2f));
        box.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_knock");
        Frights shaken = Add<ActScaredActivity>("Shaken");
        Frights fleeing = Add<FleeActivity>("Fleeing");
        box.Add<JumpsOut>(it =>
        {
            it.lid = box.Find("Lid")!.Transform;
            it.jack = box.Find("Jack")!.Transform;
            it.shaken = shaken;
            it.fleeing = fleeing;
        });
        return box;

        // Each reaction gets a carrier and a Frights of its own, so that an actor told to one
        // source is not handed to the other reaction as well.
        Frights Add<T>(string name) where T : Component, new()
        {
            SceneObject carrier = new(name, box.Transform);
            Frights frights = carrier.Add<Frights>();
            carrier.Add<T>();
            return frights;
        }
    }

    private static Model Shape(Color box, Color edge, Color jack) => new("Jack in the box", make =>
    {
        const float size = 1.1f;
        make.Block(new Vector3(size, size, size), default, box, round: 0.08f);
        make.Block(new Vector3(size + 0.06f, 0.12f, size + 0.06f), default, edge, round: 0.05f);
        make.Block(new Vector3(size + 0.06f, 0.12f, size + 0.06f), new Vector3(0, size - 0.12f, 0), edge, round: 0.05f);
        make.Cutout(Outlines.Star(0.34f), 0.08f, new Vector3(0, size / 2, -size / 2 - 0.01f), Bright.Sun, round: 0.025f);
        make.Rod(new Vector3(size / 2, 0.55f, 0), new Vector3(size / 2 + 0.2f, 0.55f, 0), 0.04f, Bright.Silver);
        make.Rod(new Vector3(size / 2 + 0.18f, 0.55f, 0), new Vector3(size / 2 + 0.18f, 0.8f, -0.1f), 0.04f, Bright.Silver);
        make.Ball(0.08f, new Vector3(size / 2 + 0.2f, 0.84f, -0.1f), edge);
        // The origin lies on the top back edge and the panel is shifted forward by half the size,
        // so turning the part about x swings the lid on a hinge rather than about its middle.
        make.Part("Lid", new Vector3(0, size, size / 2),
            lid => lid.Block(new Vector3(size, 0.1f, size), new Vector3(0, 0, -size / 2), edge, round: 0.04f));
        make.Part("Jack", new Vector3(0, size - 0.2f, 0), head =>
        {
            // The spring has 41 points, each 0.7 radians and 0.02 higher than the last: 40 steps
            // make 28 radians, about four and a half turns, and a height of 0.8.
            head.Tube([.. Enumerable.Range(0, 41)
                .Select(i => new Vector3(MathF.Cos(i * 0.7f) * 0.2f, i * 0.02f, MathF.Sin(i * 0.7f) * 0.2f))],
                0.04f, Bright.Silver, steps: 2);
            Vector3 face = new(0, 1.2f, 0);
            head.Ball(new Vector3(0.48f, 0.44f, 0.42f), face, jack);
            foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            {
                head.Ball(new Vector3(0.14f, 0.17f, 0.08f), face + new Vector3(side * 0.17f, 0.12f, -0.36f), Bright.White);
                head.Ball(new Vector3(0.05f, 0.07f, 0.04f), face + new Vector3(side * 0.15f, 0.1f, -0.43f), Bright.Ink);
                head.Turned([new(0.13f, 0), new(0.02f, 0.36f)], face + new Vector3(side * 0.3f, 0.3f, 0), edge,
                    new Vector3(0, 0, -side * 26), round: 0.02f, sides: 14);
                head.Ball(new Vector3(0.13f, 0.09f, 0.08f), new Vector3(side * 0.52f, 0.75f, -0.2f), jack);
                head.Rod(new Vector3(side * 0.16f, 0.75f, 0), new Vector3(side * 0.5f, 0.75f, -0.16f), 0.06f, edge);
            }

            head.Ball(new Vector3(0.2f, 0.13f, 0.08f), face + new Vector3(0, -0.16f, -0.36f), Bright.Ink);
            head.Ball(new Vector3(0.12f, 0.06f, 0.05f), face + new Vector3(0, -0.21f, -0.41f), Bright.Pink);
        });
        make.Obstacle(new Vector3(1.5f, 1, 1.2f), default);
    });
}

/// <summary>Names those who get a fright.</summary>
public sealed class Frights : LiveActorSource
{
    public void Tell(IActor actor) => Pulse(actor);
}

/// <summary>Springs out of its box when that is touched.</summary>
public sealed class JumpsOut : Component
{
    private const float SecondsOut = 1.6f;
    /// <summary>
    /// Measured in a straight line from the box, so a difference in height counts as well.
    /// </summary>
    private const float Reach = 6;

    /// <summary>Who floats lets go of what carries it.</summary>
    private static readonly List<Trait> Frightened = [Traits.Idle, Traits.Floating];

    [Required] public Transform? lid;
    [Required] public Transform? jack;

    /// <summary>Grown-ups and heroes, and children.</summary>
    [Required] public Frights? shaken;
    /// <summary>
    /// Also gets whoever floats, grown-up or not, because floating is checked together with being a
    /// child.
    /// </summary>
    [Required] public Frights? fleeing;

    [Inject]
    private readonly ICastingService castingService = null!;

    /// <summary>
    /// True from the tap until the lid is shut again. Taps in between are dropped, so two routines
    /// never move the same lid and figure.
    /// </summary>
    private bool isOut;

    protected override void OnStart()
    {
        // Squashes the figure to a twentieth of its height. Its ears end about 1.86 above its
        // origin, which shrinks to 0.09, so from 0.9 it stays below the lid at 1.1.
        jack!.LocalScale = new Vector3(0.9f, 0.05f, 0.9f);
        GetInChildren<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ =>
        {
            if (!isOut)
            {
                StartRoutine(Frighten());
            }
        }).AddTo(this);
    }

    private IEnumerator Frighten()
    {
        isOut = true;
        Transform.PlaySound("sfx_creak");
        // Half a second of shaking goes by before anything opens, as a warning.
        yield return Transform.PunchRotation(new Vector3(0, 0, 5), 0.5f, vibrato: 8);
        Transform.PlaySound("sfx_boing");
        Transform.PlaySound("sfx_Zbv_toybox_open");
        // Neither this tween nor the next is waited for, so the lid, the figure, the stars and the
        // frights all start together.
        lid!.RotateLocalTo(new Vector3(115, 0, 0), 0.15f).Ease(Ease.OutBack);
        jack!.ScaleTo(1, 0.9f).Ease(Ease.OutElastic);
        Particles.Stars.Spawn(jack!.Position, Quaternion.Identity);
        // The list is fixed with ToArray before anybody is told, since a reaction may change
        // traits or the cast while the loop is still running. Children and floating actors go to
        // fleeing, the others to shaken, so nobody gets both.
        foreach (IActor actor in castingService.AllActors.Where(actor => actor.Has(Traits.Humanoid) && actor.HasAny(Frightened)
            && Vector3.Distance(actor.Place(), Transform.Position) < Reach).ToArray())
        {
            (actor.Has(Traits.Child) || actor.Has(Traits.Floating) ? fleeing : shaken)!.Tell(actor);
        }

        // Counted from the start of the jump: the figure needs 0.9 seconds to grow, which leaves
        // it about 0.7 seconds at full size.
        yield return Wait.Seconds(SecondsOut);
        // The figure has to be down before the lid falls, or the lid would cut through it. That is
        // why both of these tweens are waited for in turn.
        yield return jack!.ScaleTo(new Vector3(0.9f, 0.05f, 0.9f), 0.25f).Ease(Ease.InBack);
        yield return lid!.RotateLocalTo(Vector3.Zero, 0.2f).Ease(Ease.OutBounce);
        Transform.PlaySound("sfx_Zbv_toybox_close");
        isOut = false;
    }
}
