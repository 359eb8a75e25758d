using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Figures;
using quillory.prototyping;

namespace Bravonauts.Content.Kits;

/// <summary>
/// Takes the picture on a pack's tile in the place itself: whoever plays there steps aside, and dolls take up their poses.
/// </summary>
public sealed class CoverShoot(Scene scene)
{
    /// <summary>Dots on each side: sharp on a usual screen, and small in memory.</summary>
    public const int Size = 720;

    private readonly Camera camera = scene.Create("Cover camera").Add<Camera>(it => it.Enabled = false);

    public Scene Scene => scene;

    /// <param name="turn">0 looks at the child. In degrees, like the tilt to its right: 180 hangs head down.</param>
    public Doll Put(Figure figure, Vector3 at, float turn, Pose pose, FacialExpressionPresetSo face, float tilt = 0)
    {
        SceneObject stand = new(figure.Name);
        stand.Transform.SetPositionAndRotation(at, Rotations.FromEuler(0, 180 + turn, -tilt));
        Doll doll = Doll.Add(figure, stand);
        doll.Hold(pose, face);
        scene.Add(stand);
        return doll;
    }

    /// <param name="fieldOfView">From the lower edge to the upper one, in degrees.</param>
    public void LookFrom(Vector3 eye, Vector3 at, float fieldOfView = 40)
    {
        camera.Transform.Position = eye;
        camera.Transform.LookAt(at);
        camera.fieldOfView = fieldOfView;
    }

    public Texture Take()
    {
        // What swings has come to rest by then.
        scene.Stage.Run(1);
        return scene.Stage.Get<Photographer>().Take(camera, Size * 2, Size * 2);
    }

    /// <summary>Sends away whoever plays here.</summary>
    public void Clear()
    {
        scene.FindAll<MonoActor>().ForEach(static actor => actor.SceneObject.SetActive(false));
        scene.FindAll<Brickling>().ForEach(static figure => Hide(figure.SceneObject));
    }

    /// <summary>For those who must go on with what they do.</summary>
    public static void Hide(SceneObject who)
    {
        foreach (Renderer part in who.GetAllInChildren<Renderer>(includeInactive: true))
        {
            part.Enabled = false;
        }
    }
}
