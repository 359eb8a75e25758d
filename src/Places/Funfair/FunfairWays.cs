/*
 * Gives a stall its way back to the fair: a striped curtain on a rod that works as a door.
 * AddWayOut asks the stage first whether the fair's scene is defined, and without it adds neither
 * curtain nor door.
 */
using Bravonauts.Menus;

namespace Bravonauts.Places.Funfair;

/// <summary>From the stalls back to the fair, behind curtains.</summary>
internal static class FunfairWays
{
    private const float Width = 1.7f;
    private const float Height = 2.5f;

    private static readonly Model Curtain = new("Curtain to the fair", make =>
    {
        make.Finish = Finish.Dull;
        const int folds = 6;
        for (int i = 0; i < folds; i++)
        {
            // Each fold is 6 percent wider than its share of the width, about 0.30 instead of
            // 0.28, so neighbours overlap and leave no gap. Odd folds also stand 0.05 further
            // along z than even ones, which gives the pleats.
            make.Block(new Vector3(Width / folds * 1.06f, Height, 0.14f),
                new Vector3(((i + 0.5f) / folds - 0.5f) * Width, 0.05f, i % 2 * 0.05f),
                i % 2 == 0 ? FunfairLook.Brick : FunfairLook.Cream, round: 0.06f);
        }

        make.Finish = Finish.Shiny;
        make.Rod(new Vector3(-Width / 2 - 0.2f, Height + 0.05f, 0), new Vector3(Width / 2 + 0.2f, Height + 0.05f, 0), 0.07f, FunfairLook.Sun);
        foreach (float side in (float[])[-1, 1])
        {
            make.Rod(new Vector3(side * (Width / 2 + 0.12f), 0, 0),
                new Vector3(side * (Width / 2 + 0.12f), Height + 0.2f, 0), 0.08f, FunfairLook.Plum);
            make.Ball(0.14f, new Vector3(side * (Width / 2 + 0.12f), Height + 0.28f, 0), FunfairLook.Sun);
        }

        make.Obstacle(new Vector3(Width + 0.3f, 1, 0.4f), default);
    });

    /// <summary>There is a way as soon as there is a fair at its other end.</summary>
    public static void AddWayOut(Scene scene, Standing place)
    {
        const SceneName fair = SceneName.FunfairCapefolkMain;
        if (Stage.Current.Scenes.IsDefined(UICONST.GetSceneName(fair)))
        {
            // The curtain is added here, within the pair that ties it to its scene.
            scene.AddDoors(CurtainCloth.Purple, TransitionViewType.PurpleCurtains, (Curtain.AddTo(scene, place), fair));
        }
    }
}
