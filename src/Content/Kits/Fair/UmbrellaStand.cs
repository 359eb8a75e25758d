/*
 * Sets up a stand with one umbrella for each car colour, and the two activities that go with it.
 * The first removes umbrellas that were left lying about; the second looks for actors who hold an
 * umbrella and gives them the trait Windblown. Each sits on a child object of the stand along with
 * the source that finds its actors. AddTo returns the flight activity, not the stand.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.SceneServices;
using quillory.bulkavalorix.castingSystem;

namespace Bravonauts.Content.Kits;

/// <summary>Umbrellas for everybody. Who holds one and is let go in the air sails down on it.</summary>
public static class UmbrellaStand
{
    /// <summary>How high above the hand the roof begins.</summary>
    private const float Stick = 1.05f;
    private const float SecondsOnGround = 5;

    public static NewSlowFallActivity AddTo(Scene scene, Standing place, RideColors colors)
    {
        // The number of places and the umbrellas served below both come from colors.Cars, so there
        // is a place for each.
        SceneObject stand = Shape(colors.Frame, colors.Trim, colors.Cars.Length).AddTo(scene, place);
        stand.Serve([.. colors.Cars.Select(color => Thing.Make(Umbrella(color), Traits.Umbrella))]);
        stand.AnswerTouch("sfx_boing_small");
        AddCleaning(stand);
        SceneObject flights = new("Flights", stand.Transform);
        return flights.Add<NewSlowFallActivity>(it =>
        {
            it.actorSourceComponent = flights.Add<NewActorsHoldingPropsSource>(holders =>
            {
                // Leaves out holders that are things themselves.
                holders.holderActorFilterObject = scene.Carrier<TraitBasedActorFilter>(who => who.cannotHaveAny.Add(Traits.Thing));
                holders.holdableActorFilterObject = scene.FilterFor(Traits.Umbrella);
                holders.maxNumberOfProps = 2;
            });
            it.traitsToAdd = [Traits.Windblown];
        });
    }

    /// <summary>Left on the ground it would hide whoever is behind it, and the stand has more.</summary>
    private static void AddCleaning(SceneObject stand)
    {
        SceneObject left = new("Left umbrellas", stand.Transform);
        // Idle alone isn't enough: an umbrella that is pegged, served or still in the air must not
        // be cleared away.
        left.Add<TraitBasedActorSource>(it =>
            (it.mustHaveTraits, it.cantHaveTraits) = ([Traits.Umbrella, Traits.Idle], [Traits.Pegged, Traits.Served, Traits.InAir]));
        left.Add<DestroyActorDelayActivity>(it =>
        {
            (it.delay, it.actorSourceObject) = (SecondsOnGround, left);
            it.mappings.Add(new()
            {
                trait = Traits.Umbrella,
                destructionParticle = Particles.DustPuff.Get<ParticleSystem>(),
                soundGroup = "sfx_vanish"
            });
        });
    }

    private static Model Umbrella(Color color) => new("Umbrella", make =>
    {
        // The hand is at the origin, with the crook below it. The stick ends at 1.05 + 0.36 =
        // 1.41, just where the top of the roof is.
        make.Tube([new(0.1f, 0.02f, 0), new(0.06f, -0.08f, 0), new(0, 0, 0), new(0, Stick + 0.36f, 0)], 0.028f, Bright.Toffee);
        // Eight gores of 45 degrees each. An even number is needed, or two of the same colour
        // would meet where the round closes.
        const int gores = 8;
        for (int i = 0; i < gores; i++)
        {
            make.Within(new Vector3(0, Stick, 0), new Vector3(0, i * 360f / gores, 0), () =>
                make.Sheet(
                    at =>
                    {
                        // X runs across the gore from 0 to 1, which gives -22.5 to 22.5 degrees in
                        // radians.
                        float angle = (at.X - 0.5f) * MathF.Tau / gores;
                        // Y runs from the top to the rim: the radius grows from 0 to 0.72 while
                        // the height below falls from 0.36 to 0, a quarter of an ellipse.
                        float out_ = 0.72f * MathF.Sin(at.Y * MathF.PI / 2);
                        // The last term lets the seams hang. At the rim it is -0.06 for X = 0 and
                        // X = 1 and 0 in the middle. As both edges get the same, neighbouring
                        // gores meet without a gap.
                        return new Vector3(MathF.Sin(angle) * out_,
                            0.36f * MathF.Cos(at.Y * MathF.PI / 2) + 0.06f * at.Y * MathF.Pow(2 * at.X - 1, 2) * -1,
                            MathF.Cos(angle) * out_);
                    },
                    4, 5, i % 2 == 0 ? color : Bright.White, thickness: 0.03f));
        }

        make.Ball(0.05f, new Vector3(0, Stick + 0.38f, 0), color);
    });

    private static Model Shape(Color frame, Color rim, int places) => new("Umbrella stand", make =>
    {
        // Each place takes 0.62, so five places make a stand 3.1 long.
        float length = places * 0.62f;
        make.Block(new Vector3(length, 0.34f, 0.56f), default, frame, round: 0.09f);
        make.Block(new Vector3(length + 0.1f, 0.08f, 0.66f), new Vector3(0, 0.31f, 0), rim, round: 0.035f);

        // Nearer to the front, so that whoever takes one doesn't walk behind them.
        for (int i = 0; i < places; i++)
        {
            // Centred on the stand: three places lie at -0.62, 0 and 0.62. In depth they take
            // turns between -0.25 and -0.05, so that neighbours stand further apart.
            make.Spot($"Place {i + 1}", new Vector3((i - (places - 1) / 2f) * 0.62f, 0.4f, i % 2 * 0.2f - 0.25f));
        }

        make.Obstacle(new Vector3(length, 0.5f, 0.6f), default);
    });
}
