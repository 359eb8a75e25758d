using System.Numerics;
using Bravonauts.Cameras;

namespace Bravonauts.Content.Kits;

/// <summary>
/// For play-sets that are wider than a picture: the camera rests on one stop as long as the child plays there, and goes along
/// with whoever is carried or walks to the picture's edge. Windows of every shape get stops of their own, so near to each
/// other that nobody is lost between them, and see equally far to both sides.
/// </summary>
public static class PlaySetViews
{
    /// <summary>How far the camera looks down, in degrees.</summary>
    public const float Pitch = 4.5f;

    private const float FieldOfView = 32;
    private const float UsualAspect = 16 / 9f;

    /// <summary>The depth at which most stand who are near to the child. There a picture shows least.</summary>
    private const float Front = -3;

    /// <summary>From farther off one sees where the ground ends.</summary>
    private const float Farthest = 24;

    /// <summary>For a view from above, which ends on the ground.</summary>
    private const float FarthestAbove = 33;

    /// <summary>From one stop to the next, as a share of the picture's width there: who comes to the edge of one is well inside the next.</summary>
    private const float Step = 0.72f;

    /// <summary>Slow enough that a finger can still let go of whom it holds at the picture's edge.</summary>
    private const float SpeedBetweenParts = 1;

    private static readonly Vector2[] Windows = [new(21, 9), new(16, 9), new(4, 3), new(1, 1), new(3, 4), new(9, 16)];

    /// <param name="left">The middle of the leftmost picture in a window of 16 to 9.</param>
    /// <param name="first">Where the child begins.</param>
    /// <param name="right">The middle of the rightmost picture in a window of 16 to 9.</param>
    /// <param name="back">How far the camera steps back from where it usually stands, and up, for places in which much happens high above
    /// the ground.</param>
    public static SceneObject AddTo(Scene scene, float left, float first, float right, Vector2 back = default)
    {
        RestingCameraTarget row = scene.Create("Views").Add<RestingCameraTarget>(views =>
            views.targets = [.. Windows.Select(window =>
                new BlendBetweenPointsCameraTarget.AspectRatioSet { aspectRatio = window, targets = Stops(scene, window.X / window.Y, left,
                    first, right, new Vector3(0, back.Y, -back.X)) })]);
        return PlaySetCamera.AddTo(scene, Place(first) + new Vector3(0, back.Y, -back.X), Pitch, row, FieldOfView);
    }

    /// <summary>
    /// For play-sets of a few parts that are as wide as a picture each: the view rests at one of them as long as the child's hero is well
    /// inside its picture, and between two it goes along with him.
    /// </summary>
    /// <param name="parts">The middle of each, from left to right, in a window of 16 to 9.</param>
    /// <param name="first">The number of the part where the child begins.</param>
    /// <param name="back">As in <see cref="AddTo"/>.</param>
    /// <param name="fight">A second view of each part, for as long as somebody is fought there: how wide, and how much more of the air.</param>
    /// <param name="inNarrowWindow">How much farther still the camera steps back in a window of 4 to 3 and in narrower ones, so that they
    /// show what stands at a picture's sides, too.</param>
    public static InGameCameraController AddAnchors(Scene scene, float[] parts, int first, Vector2 back = default,
        (float Width, float Air)? fight = null, float inNarrowWindow = 0)
    {
        InGameCameraView view = scene.Create("Views").Add<InGameCameraView>();
        SceneObject rig = PlaySetCamera.AddTo(scene, Place(parts[first]) + new Vector3(0, back.Y, -back.X), Pitch, view, FieldOfView);
        view.olderCamera = rig.Add<InGameCameraController>(it =>
        {
            it.cameraTargets = [.. parts.Select(AddAnchor)];
            (it.firstCameraTarget, it.cameraSmoothSpeed) = (first, SpeedBetweenParts);
        });
        rig.Add<RestsWhileHeroIsSeen>();
        return view.olderCamera;

        CameraTarget AddAnchor(float x) => scene.Create("Anchor", new Vector3(x, 0, 0)).Add<CameraTarget>(anchor =>
        {
            anchor.settingsGroups.Add(new() { referenceCameraSettings = [.. Windows.Select(window => Settings(window, x))] });
            if (fight is { } wider)
            {
                anchor.settingsGroups.Add(new()
                {
                    referenceCameraSettings = [.. Windows.Select(window =>
                    Near(window, new Vector3(x, 0.6f, 0), wider.Width, Pitch, wider.Air))]
                });
            }
        });

        CameraTarget.CameraSettings Settings(Vector2 window, float x)
        {
            // Windows of every shape see equally far to both sides.
            float aspect = window.X / window.Y;
            float distance = back.X + inNarrowWindow * MathF.Min(1, Narrowness(aspect) / Narrowness(4 / 3f));
            float narrower = HalfWidth(UsualAspect, Front + back.X) - HalfWidth(aspect, Front + distance);
            float aside = x == parts[0] ? -narrower : x == parts[^1] ? narrower : 0;
            return new()
            {
                refAspectRatio = window,
                position = Place(x + aside, aspect) + new Vector3(0, back.Y,
                -distance),
                rotation = new Vector3(PitchIn(aspect), 0, 0)
            };
        }
    }

    /// <summary>
    /// For a room that fits into one picture. Only tall windows, in which it would be tiny, come nearer and go along with the child
    /// from one side to the other.
    /// </summary>
    /// <param name="eye">Where the camera stands.</param>
    /// <param name="moves">If the scene itself moves the camera: what it goes along with.</param>
    public static SceneObject AddToRoom(Scene scene, Vector3 eye, float pitch, float fieldOfView = FieldOfView, Transform? moves = null)
    {
        const float narrowest = 1.2f;
        RestingCameraTarget row = scene.Create("Views").Add<RestingCameraTarget>(views => views.targets = [.. Windows.Select(window =>
        {
            float whole = (Front - eye.Z) * MathF.Tan(float.DegreesToRadians(fieldOfView / 2)) * UsualAspect;
            float seen = whole * MathF.Min(1, window.X / window.Y / narrowest);
            return new BlendBetweenPointsCameraTarget.AspectRatioSet { aspectRatio = window, targets = [.. Row(eye.X, eye.X,
                eye.X, seen, whole).Select(View)] };
        })]);
        SceneObject rig = PlaySetCamera.AddTo(scene, eye, pitch, row, fieldOfView);
        KeepsWidth.Of(rig.GetInChildren<Camera>()!).narrowestAspect = narrowest;
        return rig;

        Transform View(float x)
        {
            Transform view = (moves == null ? scene.Create("View") : new SceneObject("View", moves)).Transform;
            view.SetPositionAndRotation(eye with { X = x }, Rotations.FromEuler(pitch, 0, 0));
            return view;
        }
    }

    /// <summary>A nearer look at something, for whoever wants the camera for a while. A very narrow window sees a little less of it.</summary>
    /// <param name="middle">On the ground.</param>
    /// <param name="pitch">How far it looks down, in degrees.</param>
    /// <param name="air">So much more that happens high up do narrow windows show, in place of empty ground.</param>
    public static FittingCameraTarget CloseUp(Scene scene, Vector3 middle, float width, float pitch = Pitch, float air = 0) =>
        scene.Create("Close-up").Add<FittingCameraTarget>(view =>
    {
        view.priority = 5;
        view.targets = [.. Windows.Select(window =>
        {
            CameraTarget.CameraSettings near = Near(window, middle, width, pitch, air);
            Transform eye = scene.Create("View").Transform;
            eye.SetPositionAndRotation(near.position, Rotations.FromEuler(near.rotation));
            return new BlendBetweenPointsCameraTarget.AspectRatioSet { aspectRatio = window, targets = [eye] };
        })];
    });

    /// <summary>Where the child begins, if a tall window would cut off the best of it there.</summary>
    public static float First(Scene scene, float usually, float inTallWindow) => scene.Stage.Get<Screen>().Aspect < 1 ? inTallWindow : usually;

    /// <summary>Where the camera rests in a window of 16 to 9.</summary>
    public static Vector3 Place(float x) => Place(x, UsualAspect);

    /// <summary>A narrow window steps back a little, and shows more of the sky in place of empty ground.</summary>
    public static Vector3 Place(float x, float aspect) => new(x, 3.3f, -14 - 3.5f * Narrowness(aspect));

    /// <summary>How far the camera looks down in a window of this shape, in degrees.</summary>
    public static float PitchIn(float aspect) => Pitch - 2 * Narrowness(aspect);

    private static CameraTarget.CameraSettings Near(Vector2 window, Vector3 middle, float width, float pitch, float air)
    {
        // A very wide one sees more at the sides, but as much from top to bottom. A narrow one looks down at the ground more steeply, so that it fills the picture.
        float aspect = MathF.Min(window.X / window.Y, UsualAspect);
        bool isFromAbove = pitch > Pitch;
        float distance = MathF.Min(width / 2 / HalfWidth(aspect), isFromAbove ? FarthestAbove : Farthest) / MathF.Cos(float.DegreesToRadians(pitch));
        float steeper = isFromAbove ? Narrowness(aspect) : 0;
        var turn = new Vector3(pitch + 22 * steeper, 0, 0);
        Vector3 way = Vector3.Transform(Vector3.UnitZ, Rotations.FromEuler(turn));
        return new()
        {
            refAspectRatio = window,
            position = middle + new Vector3(0, 2 + 3 * steeper + air * Narrowness(aspect),
            0) - way * distance,
            rotation = turn
        };
    }

    private static float Narrowness(float aspect) => Math.Clamp(UsualAspect - aspect, 0, 1);

    private static float HalfWidth(float aspect, float depth) => (depth - Place(0, aspect).Z) * HalfWidth(aspect);

    /// <summary>Of the picture one unit away.</summary>
    private static float HalfWidth(float aspect) => MathF.Tan(float.DegreesToRadians(FieldOfView / 2)) * aspect;

    private static List<Transform> Stops(Scene scene, float aspect, float left, float first, float right, Vector3 back)
    {
        float front = Front - back.Z;
        return [.. Row(left, first, right, HalfWidth(aspect, front), HalfWidth(UsualAspect, front)).Select(x =>
        {
            Transform view = scene.Create("View").Transform;
            view.SetPositionAndRotation(Place(x, aspect) + back, Rotations.FromEuler(PitchIn(aspect), 0, 0));
            return view;
        })];
    }

    /// <summary>
    /// Where the camera rests, from left to right: so near to each other that a picture of this width shows as much as one of the usual
    /// width.
    /// </summary>
    private static IEnumerable<float> Row(float left, float first, float right, float halfWidth, float usualHalfWidth)
    {
        float narrower = usualHalfWidth - halfWidth;
        return [.. Between(MathF.Min(left - narrower, first), first), first, .. Between(first, MathF.Max(first, right + narrower))];

        IEnumerable<float> Between(float from, float to)
        {
            int count = (int)MathF.Ceiling((to - from) / (2 * halfWidth * Step));
            return Enumerable.Range(0, count + 1).Select(i => float.Lerp(from, to, count == 0 ? 0 : (float)i / count)).Where(x => x != first);
        }
    }
}
