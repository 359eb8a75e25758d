/*
 * Keeps a ring of lines for one hero, made only when their turn first comes. Next stops the line
 * whose turn it is and hands it out again, even if somebody still uses it, so count has to cover
 * all that are needed at once.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>Lines in a hero's own yarn, used again in turn.</summary>
/// <param name="whenMade">Gets each line once.</param>
internal sealed class SlungLines(IActor hero, int count, Action<WebThreadProjectile>? whenMade = null)
{
    private readonly WebThreadProjectile?[] lines = new WebThreadProjectile?[count];
    private int last;

    /// <summary>The one that has been out for longest.</summary>
    public WebThreadProjectile Next()
    {
        // The first call takes place 1, not 0: with two lines the order is 1, 0, 1.
        last = (last + 1) % lines.Length;
        // A line that was destroyed meanwhile is replaced.
        WebThreadProjectile line = lines[last] = lines[last].OrNull() ?? Make();
        line.Stop();
        return line;
    }

    private WebThreadProjectile Make()
    {
        LineRenderer yarn = hero.GetActorComponent<WebController>()!.webPrefab!.Spawn(Vector3.Zero, Quaternion.Identity);
        yarn.PointCount = 2;
        if (yarn.form is Strand strand)
        {
            strand.handEnd = 0;
        }

        hero.OnDestroyed.Subscribe(_ => yarn.OrNull()?.SceneObject.Destroy());
        WebThreadProjectile made = yarn.SceneObject.Add<WebThreadProjectile>(line => line.lineRenderer = yarn);
        whenMade?.Invoke(made);
        return made;
    }
}
