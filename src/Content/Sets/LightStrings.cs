using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>Bulbs on a cord: <c>LightStrings.AddTo(scene, from, to, Bright.Sun, Bright.Cherry)</c>.</summary>
public static class LightStrings
{
    private const float Apart = 0.62f;
    private const float BelowCord = 0.14f;

    /// <param name="from">Where it is fixed. It sags a little in between.</param>
    /// <param name="colors">In turn; warm white if there are none.</param>
    public static SceneObject AddTo(Scene scene, Vector3 from, Vector3 to, params Color[] colors) => Cord(to - from, colors).AddTo(scene, from);

    private static Model Cord(Vector3 way, Color[] colors) => new("Light string", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        int count = Math.Max(2, (int)(way.Length() / Apart));
        make.Tube([.. Enumerable.Range(0, count + 1).Select(i => Along(i / (float)count))], 0.022f, Bright.Ink, steps: 1);
        for (int i = 0; i < count; i++)
        {
            Vector3 place = Along((i + 0.5f) / count);
            make.Can(0.035f, 0.07f, place - new Vector3(0, 0.07f, 0), Bright.Ink, round: 0.01f);
            make.Bulb(0.09f, place - new Vector3(0, BelowCord, 0), colors.Length == 0 ? Calm.LampLight : colors[i % colors.Length]);
        }

        Vector3 Along(float share) => way * share - new Vector3(0, 0.5f * way.Length() * share * (1 - share), 0);
    });
}
