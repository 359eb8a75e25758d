/*
 * Makes the mallet, the barrel with the peg on which it rests, and the ribbon that trails behind
 * its head. AddTo comes first, since AddTrail hangs its ribbon on the mallet that AddTo returns.
 * AddBarrel stands apart from both and returns the peg, so whoever calls has to bring mallet and
 * peg together, and should give both the same place.
 */
namespace Bravonauts.Places.Funfair;

/// <summary>A brick on a stick, larger than the head of whoever has to swing it, and the barrel in which it stands.</summary>
internal static class Mallet
{
    /// <summary>
    /// Lower than the barrel's inner floor at 0.5, so the end of the stick is hidden in it.
    /// </summary>
    private const float RestHeight = 0.34f;

    private static readonly Model Look = new("Mallet", make =>
    {
        make.IsOffGround = true;
        make.Rod(Vector3.Zero, new Vector3(0, 0.86f, 0), 0.05f, Bright.Honey);
        make.Ball(0.08f, new Vector3(0, 0.03f, 0), FunfairLook.Sun);
        make.Block(new Vector3(0.66f, 0.5f, 0.56f), new Vector3(0, 0.78f, 0), FunfairLook.Brick, round: 0.1f);
        make.Block(new Vector3(0.69f, 0.09f, 0.59f), new Vector3(0, 0.98f, 0), FunfairLook.Cream, round: 0.03f);
        foreach (float side in (float[])[-1, 1])
        {
            make.Can(0.13f, 0.09f, new Vector3(side * 0.16f, 1.26f, 0), FunfairLook.Brick, round: 0.03f);
        }
    });

    private static readonly Model Barrel = new("Mallet's barrel", make =>
    {
        // The outline runs up the outside, over the rim at 0.6 and down inside to 0.5, which
        // leaves a hollow only 0.1 deep.
        make.Turned([new(0, 0), new(0.34f, 0), new(0.43f, 0.3f), new(0.35f, 0.6f), new(0.28f, 0.6f), new(0.28f, 0.5f), new(0, 0.5f)],
            default, FunfairLook.Plum, round: 0.04f);
        make.Can(0.4f, 0.06f, new Vector3(0, 0.11f, 0), FunfairLook.Sun, round: 0.02f);
        make.Can(0.41f, 0.06f, new Vector3(0, 0.42f, 0), FunfairLook.Sun, round: 0.02f);
        // AddBarrel looks up this spot and the next by name, so the names must be the same in both
        // places.
        make.Spot("Rest", new Vector3(0, RestHeight, 0));
        make.Spot("Front", new Vector3(0.1f, 0, -0.85f));
        make.Obstacle(new Vector3(0.8f, 0.6f, 0.8f), default);
    });

    public static MonoActor AddTo(Scene scene, Vector3 place)
    {
        SceneObject mallet = Thing.Make(Look);
        AnchoringComponent anchoring = mallet.Get<AnchoringComponent>()!;
        // A new peg near the top of the head. It is a child of the mallet and so swings along with
        // it.
        anchoring.positions["hitPoint"] =
            new PegProperties { pegTransform = new SceneObject("hitPoint", mallet.Transform, new Vector3(0, 1.2f, 0)).Transform };
        foreach (string grip in (string[])["hold", Thing.RightGrip, Thing.LeftGrip])
        {
            // These pegs must be there already and are only moved. All three share one point low
            // on the stick, far from the heavy head.
            anchoring.positions[grip].pegTransform!.LocalPosition = new Vector3(0, 0.12f, 0);
        }

        mallet.Transform.Position = place;
        scene.Add(mallet);
        return mallet.Get<MonoActor>()!;
    }

    public static MonoSnapPeg AddBarrel(Scene scene, Vector3 place)
    {
        SceneObject barrel = Barrel.AddTo(scene, place);
        barrel.AnswerTouch("sfx_striker_tap", swing: 6);
        SceneObject rest = barrel.Find("Rest")!;
        rest.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        // Whoever comes to the peg is led to the spot in front of the barrel, and not into its
        // obstacle.
        return rest.Add<MonoSnapPeg>(it => it.overrideApproachPos = barrel.Find("Front")!.Transform);
    }

    /// <summary>Shows the way of a blow.</summary>
    public static SceneObject AddTrail(MonoActor mallet)
    {
        SceneObject trail = new("Trail", mallet.Transform, new Vector3(0, 1.05f, 0));
        trail.Add<TrailRenderer>(it =>
        {
            (it.SharedMaterial, it.lifetime) = (EffectPictures.Ribbon, 0.3f);
            (it.startWidth, it.endWidth) = (0.5f, 0.1f);
            (it.startColor, it.endColor) = (FunfairLook.Cream.WithAlpha(0.8f), FunfairLook.Sun.WithAlpha(0));
        });
        // Handed over switched off: nothing is drawn until the caller activates it for a blow.
        trail.SetActive(false);
        return trail;
    }
}
