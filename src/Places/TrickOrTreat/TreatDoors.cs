using Bravonauts.Menus;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>The ways between the scenes of the pack, behind green curtains.</summary>
internal static class TreatDoors
{
    /// <summary>To be called once in each scene of the pack. As long as a game isn't built, its door is stuck, and the house has hiccups.</summary>
    public static void AddTo(Scene scene, params ReadOnlySpan<(SceneObject Door, SceneName Behind)> doors)
    {
        List<(SceneObject, SceneName)> open = [];
        foreach ((SceneObject door, SceneName behind) in doors)
        {
            if (scene.Stage.Scenes.IsDefined(UICONST.GetSceneName(behind)))
            {
                open.Add((door, behind));
            }
            else
            {
                door.AnswerTouch("sfx_tot_house_hiccup", Particles.DustPuff, new Vector3(0, 0.2f, -0.5f), swing: 4);
            }
        }

        scene.AddDoors(CurtainCloth.Green, TransitionViewType.GreenCurtains, [.. open]);
    }
}
