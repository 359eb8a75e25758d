/*
 * Models a broom with a microphone on it, sets it into the scene at the first point of a route and
 * gives both to a BroomMicrophone component. AddTo makes an object of its own for the route and
 * turns each point into a transform under it. What it returns is the broom, which also answers a
 * touch with a sound and notes.
 */
using System.Numerics;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Older;

namespace Bravonauts.Content.Kits;

/// <summary>A microphone on a broom that flies along with the picture, for places that are wider than one. It sings when it is touched.</summary>
public static class RovingMicrophone
{
    /// <param name="way">From left to right, in the air.</param>
    public static SceneObject AddTo(Scene scene, RideColors colors, params IReadOnlyList<Vector3> way)
    {
        // Needs at least one point: with an empty way, way[0] throws.
        SceneObject broom = Shape(colors.Frame, colors.Trim).AddTo(scene, way[0]);
        SceneObject path = scene.Create("Way of the microphone");
        // The points hang under the path object and not under the broom, so moving the broom
        // doesn't drag its own route along.
        path.Add<BroomMicrophone>(it =>
            (it.pathPoints, it.broomMicrophoneTransform) =
                ([.. way.Select(point => new SceneObject("Point", path.Transform, point).Transform)], broom.Transform));
        broom.AnswerTouch("sfx_sing", Particles.Notes, new Vector3(0.5f, 0.5f, 0));
        return broom;
    }

    private static Model Shape(Color stick, Color ribbon) => new("Roving microphone", make =>
    {
        make.IsOffGround = true;
        make.Rod(new Vector3(-0.75f, -0.06f, 0), new Vector3(0.75f, 0.06f, 0), 0.05f, stick);
        // The stick climbs 0.12 over a length of 1.5, which is about 4.6 degrees. Hence 95 and not
        // 90: it lays the upright profile along the sloping stick.
        make.Turned([new(0.09f, 0), new(0.26f, 0.55f), new(0.2f, 0.62f)], new Vector3(-0.7f, -0.05f, 0), Bright.Honey,
            new Vector3(0, 0, 95), round: 0.05f);
        make.Can(0.11f, 0.08f, new Vector3(-0.74f, -0.06f, 0), ribbon, new Vector3(0, 0, 95), round: 0.03f);
        make.Rod(new Vector3(0.35f, 0.02f, 0), new Vector3(0.5f, 0.42f, -0.05f), 0.055f, Bright.Ink);
        make.Ball(0.15f, new Vector3(0.54f, 0.52f, -0.06f), Bright.Silver);
        make.Can(0.16f, 0.05f, new Vector3(0.52f, 0.46f, -0.06f), ribbon, new Vector3(0, 0, -20), round: 0.02f);
    });
}
