using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>Figures and things for a world without a floor.</summary>
internal static class SpaceFigures
{
    /// <summary>The ground of planets, and nothing else.</summary>
    public static readonly int Ground = Layers.Named("Planet");

    /// <summary>Nobody casts a shadow on empty space, and a finger may take everybody as far down as it likes.</summary>
    public static void Prepare(SceneObject figure)
    {
        figure.Find("Shadow")!.SetActive(false);
        DragAndConnectAgent agent = figure.Get<DragAndConnectAgent>()!;
        agent.minDragHeight = SpaceLook.Bottomless;
        if (figure.Get<Brickling>() is { } somebody)
        {
            (somebody.walkableLayerMask, somebody.floorLevel) = (1 << Ground, SpaceLook.Bottomless);
        }
    }

    /// <summary>Something to take and to carry. It stays as deep as it hangs.</summary>
    public static SceneObject MakeThing(Model model, float depth = 0, float wobble = 24)
    {
        SceneObject thing = CommandedThing.Make(model);
        DragAndConnectAgent agent = thing.Get<DragAndConnectAgent>()!;
        (agent.minDragHeight, agent.dragPlanePoint) = (SpaceLook.Bottomless, new Vector3(0, 0, depth));
        thing.Add<PromptWobble>(it => it.wobbleAngleAmount = wobble);
        thing.Add<HeardWhenTouched>();
        return thing;
    }
}
