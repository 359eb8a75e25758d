/*
 * Sets up a band of three mats, each with its own instrument activity, under one object that also
 * carries the music, the lights and the audience. Look builds the body with named parts, and AddTo
 * finds these parts and joins them with activities. The mats share one invitation event and one
 * filter for who may come to play; the audience helper fires that same event. The returned
 * activity maps each mat to the custom events of its music layer. Names of parts and the order of
 * the players tie all of this together, so they have to change in step.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Handling;
using Bravonauts.Music;
using Bravonauts.SceneServices;

namespace Bravonauts.Content.Kits;

/// <summary>
/// A trumpet, maracas and cymbals, each waiting on a mat for somebody to play. Every instrument has a friend who really can; with the
/// others it is funny. When all three are right the garland shines. People come to listen.
/// </summary>
public static class StreetBand
{
    /// <summary>
    /// Serves as distance between the mats and as width of their touch boxes. With mats at -2.3, 0
    /// and 2.3 the boxes meet without overlapping and cover -3.45 to 3.45.
    /// </summary>
    private const float BetweenMats = 2.3f;
    private const float Nearby = 8;

    /// <summary>Takes some ten units with the listeners' rugs on both sides.</summary>
    /// <param name="trumpeter">Who has this trait plays the trumpet well.</param>
    public static AdditiveMusicTrackActivity AddTo(Scene scene, Standing place, RideColors colors, Trait trumpeter, Trait shaker, Trait cymbalist)
    {
        SceneObject band = Look(colors).AddTo(scene, place);
        // One instance for everybody: the mats get it as their invitation and the audience helper
        // fires it. A second instance would cut that connection.
        SceneEvent invitation = new() { Name = "Play with us" };

        // Also who only passes by: where people stroll all the time, hardly anybody stands idle.
        SceneObject free = scene.Carrier<OrActorFilterAdapter>(who => who.actorFilters =
            [scene.FilterFor(Traits.Humanoid, Traits.Idle), scene.FilterFor(Traits.Humanoid, Traits.Walking)]);
        // Joins the two conditions: a humanoid who is idle or walking, and who is within 8 units
        // of the band's middle. The distance counts from the band, so it is the same for all three
        // mats.
        SceneObject friends = scene.Carrier<AndActorFilterAdapter>(who => who.actorFilters =
        [
            free,
            scene.Carrier<ProximityToTargetActorFilter>(near => (near.target, near.distanceFromTarget) = (band.Transform, Nearby)),
        ]);
        // The number given to AddPlayer picks the mat, and the place in this array picks the music
        // layer further down. Whoever reorders one has to reorder the other, or a mat starts the
        // wrong instrument's track.
        SceneObject[] players =
        [
            AddPlayer(0, Traits.PlayingTrumpet, trumpeter, (Traits.RightHand, Instruments.Trumpet, new Vector3(0, 0.2f, 0))),
            AddPlayer(1, Traits.PlayingMaracas, shaker, (Traits.RightHand, Instruments.Maraca, new Vector3(0, 0.12f, 0)),
                (Traits.LeftHand, Instruments.Maraca, new Vector3(0, 0.12f, 0))),
            AddPlayer(2, Traits.PlayingCymbals, cymbalist, (Traits.RightHand, Instruments.Cymbal, new Vector3(0, 0.27f, 0)),
                (Traits.LeftHand, Instruments.Cymbal, new Vector3(0, 0.27f, 0))),
        ];
        band.Add<SomebodyPlays>(it => it.players = [.. players]);
        band.Add<QuietsBackground>(it => it.musicians = band);
        band.Add<PlaysForMusicians>(it => (it.musicians, it.beginCustomEvent, it.endCustomEvent) = (band, "street_band_begin", "street_band_end"));
        StreetBandAudience.AddInvitations(scene, band, invitation);
        StreetBandAudience.AddListeners(scene, band);
        return band.Add<AdditiveMusicTrackActivity>(it =>
        {
            it.jamLighting = [band.Find("Lights")!];
            it.trackTriggerMappings = [Layer(players[0], "trumpet"), Layer(players[1], "maracas"), Layer(players[2], "cymbals")];
        });

        // Makes one mat playable and returns it, so that the music can use it as trigger. The
        // playing trait belongs to the instrument, while the master trait tells who plays it
        // correctly. It relies on the band, the filter and the invitation made above.
        SceneObject AddPlayer(int number, Trait playing, Trait master, params (Trait Hand, Model Instrument, Vector3 Grip)[] instruments)
        {
            SceneObject mat = band.Find($"Mat {number}")!;

            // Wide enough for what lies on the little table.
            mat.AddTouchBox(new Vector3(0, 0.5f, 0), new Vector3(BetweenMats, 1.3f, 1.4f));
            mat.Add<AnswersTouch>(it => (it.soundGroup, it.effect, it.effectPlace) = ("sfx_boing_small", Particles.Notes, new Vector3(0, 1, -0.2f)));
            SceneObject spot = mat.Find("Player")!;
            // Half a turn, so that the player looks to the front, where the approach point and the
            // listeners' rugs lie.
            spot.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
            mat.Add<InstrumentActivity>(it =>
            {
                (it.snapPeg, it.instrumentTrait, it.correctPlayerTrait) = (PlaySetHandling.AddPeg(spot.Transform, null), playing, master);
                (it.invitationToPlaySceneEvent, it.touchInputObject, it.traitBasedActorFilter) = (invitation, mat, friends);
                it.approachPoint = new SceneObject("Before it", mat.Transform, new Vector3(0, 0, -1.5f)).Transform;
                // Instrument i lies on the spot "Rest i". AddMat makes two such spots, so a third
                // instrument would find none; the trumpet uses just Rest 0.
                it.instrumentsToHold = [.. instruments.Select((item, i) =>
                    MakeInstrument(mat.Find($"Rest {i}")!, item.Hand, item.Instrument, item.Grip))];
            });
            return mat;
        }
    }

    /// <summary>
    /// Builds the three event names from one word: "trumpet" gives street_trumpet_right,
    /// street_trumpet_silly and street_trumpet_stop. The word therefore has to fit the names the
    /// sound side knows.
    /// </summary>
    private static MusicTrackTriggerMapping Layer(SceneObject player, string instrument) => new()
    {
        triggerObject = player,
        correctTrackCustomEvent = $"street_{instrument}_right",
        incorrectTrackCustomEvent = $"street_{instrument}_silly",
        stopTrackCustomEvent = $"street_{instrument}_stop",
    };

    /// <summary>
    /// Makes a real prop from the model, shifts its grips and gives it a peg on its rest, where it
    /// belongs while nobody plays.
    /// </summary>
    private static InstrumentToHold MakeInstrument(SceneObject rest, Trait hand, Model look, Vector3 grip)
    {
        SceneObject made = Thing.Make(look);
        rest.Scene!.Add(made);
        AnchoringComponent anchors = made.Get<AnchoringComponent>()!;
        // Both grips get the same shift, so the instrument sits alike in either hand. The anchors
        // are found by the side names.
        foreach (string side in (ReadOnlySpan<string>)[Thing.RightGrip, Thing.LeftGrip])
        {
            anchors.positions[side].pegTransform!.LocalPosition = grip;
        }

        // A touch is one on the mat: nobody carries it away.
        made.Get<TouchInputComponent>()!.Enabled = false;
        // The collider goes too, so that the instrument does not stand in the way of the mat's own
        // touch box.
        made.Get<BoxCollider>()!.Enabled = false;
        return new() { propObject = made.Find("Body"), propActor = made.Get<MonoActor>(), targetHoldId = hand, idlePeg = rest.Add<MonoSnapPeg>() };
    }

    private static Model Look(RideColors colors) => new("Street band", make =>
    {
        const float height = 3.3f;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Can(0.3f, 0.12f, new Vector3(side * 3.5f, 0, 0.9f), colors.Trim);
            make.Rod(new Vector3(side * 3.5f, 0, 0.9f), new Vector3(side * 3.5f, height, 0.9f), 0.08f, colors.Frame);
            make.Ball(0.15f, new Vector3(side * 3.5f, height, 0.9f), colors.Trim);
            make.Part(side < 0 ? "Left rug" : "Right rug", new Vector3(side * 4.6f, 0, -0.5f), rug =>
            {
                rug.Block(new Vector3(1.9f, 0.04f, 1.3f), default, colors.Car(side < 0 ? 0 : 1), round: 0.02f);
                rug.Block(new Vector3(1.5f, 0.05f, 0.95f), default, colors.Trim, round: 0.02f);
            });
        }

        // Fifteen points from post to post, 0 to 14, joined into one cord.
        make.Tube([.. Enumerable.Range(0, 15).Select(Garland)], 0.02f, Bright.Ink);
        // Leaves out points 0 and 14, which are at the posts, so 13 lamps hang between them.
        for (int i = 1; i < 14; i++)
        {
            make.Can(0.04f, 0.08f, Garland(i) - new Vector3(0, 0.08f, 0), Bright.Ink, round: 0.01f);
            make.Ball(0.09f, Garland(i) - new Vector3(0, 0.14f, 0), Color.Lerp(colors.Car(i), Bright.Silver, 0.6f));
        }

        // A part of its own, because the activity takes it as its jam lighting. It has no offset,
        // so Garland gives the same points here as for the unlit lamps, and the bulbs are a little
        // larger than those.
        make.Part("Lights", default, lights =>
        {
            lights.CastsShadow = false;
            for (int i = 1; i < 14; i++)
            {
                lights.Bulb(0.13f, Garland(i) - new Vector3(0, 0.15f, 0), colors.Car(i));
            }
        });
        for (int i = 0; i < 3; i++)
        {
            AddMat(make, i, colors.Car(i), colors);
        }

        // A parabola between the posts: i / 7 - 1 runs from -1 to 1. Point 0 is at x -3.5 and
        // height 3.2, point 7 in the middle at 2.5, and point 14 at x 3.5 and 3.2 again.
        static Vector3 Garland(int i) => new((i / 7f - 1) * 3.5f, height - 0.1f - 0.7f * (1 - (i / 7f - 1) * (i / 7f - 1)), 0.9f);
    });

    /// <summary>The instruments lie on a little table beside it.</summary>
    private static void AddMat(ModelBuilder make, int number, Color color, RideColors colors) =>
        make.Part($"Mat {number}", new Vector3((number - 1) * BetweenMats, 0, 0), mat =>
    {
        mat.Can(0.72f, 0.08f, default, color, round: 0.03f);
        mat.Can(0.55f, 0.1f, default, colors.Trim, round: 0.03f);
        mat.Can(0.36f, 0.07f, new Vector3(-0.85f, 0.42f, -0.3f), color, round: 0.03f);
        mat.Can(0.06f, 0.44f, new Vector3(-0.85f, 0, -0.3f), colors.Frame);
        mat.Can(0.2f, 0.05f, new Vector3(-0.85f, 0, -0.3f), colors.Frame);
        // The little table's middle is at -0.85. The trumpet on mat 0 lies there alone, while
        // pairs lie at -1 and -0.7, 0.15 to each side.
        mat.Spot("Rest 0", new Vector3(number == 0 ? -0.85f : -1, 0.49f, -0.3f));
        mat.Spot("Rest 1", new Vector3(-0.7f, 0.49f, -0.3f));
        mat.Spot("Player", new Vector3(0, 0.1f, 0));
    });
}
