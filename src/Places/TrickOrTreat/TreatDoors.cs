namespace Bravonauts.Places.TrickOrTreat;

/// <summary>The ways between the scenes of the pack, behind green curtains.</summary>
internal static class TreatDoors
{
    /// <summary>To be called once in each scene of the pack.</summary>
    public static void AddTo(Scene scene, params (SceneObject Door, SceneName Behind)[] doors) =>
        scene.AddDoors(CurtainCloth.Green, TransitionViewType.GreenCurtains, doors);
}
