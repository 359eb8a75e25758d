/*
 * Furnishes the floor before the great window with a rug, a small console and a bean bag, and
 * gives each of the two seats an alien. AddTo lays the rug, then hands each placed piece of
 * furniture to Settle, which turns it into a seat, adds a figure near it and makes that figure the
 * seat's first actor. The furniture has to stand in the scene before Settle runs, because the
 * figure's place is worked out from it.
 */
namespace Bravonauts.Places.SpaceStation;

/// <summary>
/// Two visitors have stayed, so that nobody comes into an empty station: one works hard at a console of its own size, the other
/// looks on from a bean bag on the rug. The airlock sends them home too.
/// </summary>
internal static class LittleCrew
{
    private static readonly Model Rug = new("Station rug", make =>
    {
        // Lifts each round a little above the one below: 0.01, then 0.016, then 0.022 for the
        // small spots. At one height they would flicker through each other.
        const float between = 0.006f;
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        (make.CastsShadow, make.TakesShade) = (false, false);
        Rugs.Add(make, new Vector2(3), new Vector3(0, 0.01f, 0), StationLook.Coral, StationLook.Coral);
        Rugs.Add(make, new Vector2(2.55f), new Vector3(0, 0.01f + between, 0), Color.FromHex("4B3FA0"), StationLook.Sunshine);
        make.Cutout(Outlines.Star(1.75f), 0.06f, new Vector3(0, 0.015f, 0), StationLook.Sunshine, new Vector3(90, 0, 0), round: 0.03f);
        // The spots lie 1.9 to 2 from the middle, so they surround the star of 1.75 and stay on
        // the inner round of 2.55.
        foreach ((float x, float z, float size,
            Color color) in (ReadOnlySpan<(float, float, float, Color)>)[(-1.7f, 0.9f, 0.34f, StationLook.Coral),
            (1.75f, 0.85f, 0.24f, StationLook.Leaf), (-1.5f, -1.25f, 0.2f, StationLook.Cream), (1.4f, -1.4f, 0.36f, Bright.Teal)])
        {
            Rugs.Add(make, new Vector2(size), new Vector3(x, 0.01f + 2 * between, z), color);
        }
    });

    private static readonly Model SmallConsole = new("Small console", make =>
    {
        make.Block(new Vector3(0.9f, 0.36f, 0.4f), default, StationLook.Cream, round: 0.09f, low: StationLook.Leaf);

        // Slopes towards whoever works there; its back shows the child what it is.
        make.Within(new Vector3(0, 0.4f, 0), new Vector3(14, 0, 0), () =>
        {
            make.Block(new Vector3(1.1f, 0.1f, 0.56f), new Vector3(0, -0.05f, 0), StationLook.Leaf, round: 0.05f);
            make.Can(0.09f, 0.1f, new Vector3(-0.32f, 0.04f, 0.06f), Bright.Cherry, round: 0.04f);
            make.Can(0.09f, 0.1f, new Vector3(0, 0.04f, 0.06f), StationLook.Sunshine, round: 0.04f);
            make.Can(0.09f, 0.1f, new Vector3(0.32f, 0.04f, 0.06f), Bright.Sky, round: 0.04f);
        });
        make.Cutout(Outlines.Star(0.15f), 0.05f, new Vector3(0, 0.2f, -0.21f), StationLook.Sunshine, round: 0.02f);
        make.Spot("Seat", new Vector3(0, 0, 0.52f));
        make.Obstacle(new Vector3(1, 0.45f, 0.5f), default);
    });

    public static void AddTo(StationPlan plan)
    {
        Scene scene = plan.Scene;
        // Takes its x from the window, while console and bean bag have fixed places: if the window
        // moves, they have to be moved by hand.
        Rug.AddTo(scene, new Vector3(StationPlan.Window.X, 0, -0.7f));
        Settle(SmallConsole.AddTo(scene, new Vector3(-2.8f, 0, 0.2f), 12), Traits.TapsOnConsole, "sfx_Zbv_byo_ui_button_on", Aliens.Blip);
        Settle(Furniture.LimeBeanBag.AddTo(scene, new Vector3(3.1f, 0, -0.7f), -18, 0.8f), Traits.Sitting, "sfx_boing_small", Aliens.Blop);

        void Settle(SceneObject furniture, Trait posture, string sound, Figure alien)
        {
            ComposablePeggedActivity seat = furniture.AddSeat(posture, sound: sound);
            // Starts one unit nearer the front than the furniture, whichever way that is turned.
            MonoActor visitor = scene.AddFigure(alien, furniture.Transform.Position.X, furniture.Transform.Position.Z - 1);
            // Needs a TraitAdder on the figure; without one this line throws.
            visitor.SceneObject.Get<TraitAdder>()!.traits.Add(StationTraits.FromSpace);
            seat.optionalInitialActor = visitor;
        }
    }
}
