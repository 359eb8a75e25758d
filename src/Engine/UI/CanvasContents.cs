/*
 * Walks the scene objects below a canvas and notes each graphic with the fade, touch switch, clip
 * and mask level it gets from above. A State is handed down by value, so what one branch changes
 * doesn't reach its siblings. Elements name their clip by its number in the clip list, and each
 * clip names the one around it. Cast answers touches from these lists alone, so Collect has to run
 * first, and again once the hierarchy or its settings have changed.
 */
using System.Numerics;

namespace Engine;

/// <summary>A graphic in its place in the drawing order, with what its parents make of it.</summary>
/// <param name="Clip">The innermost of the areas that cut it; −1 for none.</param>
/// <param name="MaskLevel">How many masks it lies in.</param>
internal readonly record struct CanvasElement(Graphic Graphic, float Alpha, bool TakesRays, int Clip, byte MaskLevel, MaskChange Change);

/// <summary>A rectangle outside which nothing of its children takes touches, and nothing is drawn unless a mask sees to that.</summary>
internal readonly record struct ClipArea(UIRect Rect, int Outer, bool IsDrawn);

/// <summary>All graphics of a canvas in drawing order, gathered anew whenever it is drawn or touched.</summary>
internal sealed class CanvasContents
{
    private readonly List<CanvasElement> elements = [];
    private readonly List<ClipArea> clips = [];

    public List<CanvasElement> Elements => elements;

    /// <summary>
    /// The list itself, not a copy: the next Collect empties it, and the numbers in
    /// CanvasElement.Clip count only until then.
    /// </summary>
    public List<ClipArea> Clips => clips;

    public void Collect(Canvas canvas)
    {
        elements.Clear();
        clips.Clear();
        if (canvas.SceneObject.ActiveInHierarchy)
        {
            // Starts at the parent because TryRead meets the canvas's own group. Counted in both
            // places, an alpha of 0.5 would fade to 0.25.
            Collect(canvas.SceneObject, canvas, GroupsAbove(canvas.Transform.Parent));
        }
    }

    /// <summary>
    /// A mask's graphic is listed more than once; this finds its first entry. −1 if it isn't
    /// listed.
    /// </summary>
    public int IndexOf(Graphic graphic) => elements.FindIndex(element => element.Graphic == graphic);

    public void Cast(Vector2 screenPoint, Camera? camera, Canvas canvas, List<PointerHit> hits)
    {
        // Runs backwards, so what is drawn last, on top, comes first among the hits added.
        for (int i = elements.Count - 1; i >= 0; i--)
        {
            CanvasElement element = elements[i];
            // Both the groups above and the graphic itself must let touches meet it. Lower is
            // passed over because the same graphic is already listed under Raise.
            if (!element.TakesRays || !element.Graphic.takesRays || element.Change == MaskChange.Lower)
            {
                continue;
            }

            UIRect rect = element.Graphic.Box;
            if (rect.TryGetLocalPoint(screenPoint, camera, out Vector2 local)
                && element.Graphic.IsHitAt(local)
                && IsInside(element.Clip, screenPoint, camera))
            {
                Vector3 world = rect.Transform.ToWorldPoint(new Vector3(local, 0));
                // Without a camera there is no ray to measure along, so all such hits are at
                // distance 0 and only their order tells them apart.
                float distance = camera == null ? 0 : Vector3.Distance(camera.ScreenRay(screenPoint).Origin, world);
                hits.Add(new PointerHit(element.Graphic.SceneObject, world, distance, canvas));
            }
        }
    }

    private bool IsInside(int clip, Vector2 screenPoint, Camera? camera)
    {
        // Goes from the innermost area outwards. An outer area is added before those inside it, so
        // the numbers fall until −1 ends the loop; a clip of −1 is inside at once. IsDrawn plays
        // no part: areas that are not drawn limit touches too.
        for (; clip >= 0; clip = clips[clip].Outer)
        {
            UIRect rect = clips[clip].Rect;
            if (!rect.TryGetLocalPoint(screenPoint, camera, out Vector2 local) || !rect.LocalRect.Contains(local))
            {
                return false;
            }
        }

        return true;
    }

    private static State GroupsAbove(Transform? parent)
    {
        var state = new State(1, true, -1, 0);
        for (Transform? at = parent; at != null; at = at.Parent)
        {
            if (at.SceneObject.Get<CanvasGroup>() is { Enabled: true } group)
            {
                // The order of the groups doesn't matter, as alphas are multiplied and one closed
                // group closes all. A group that ignores its parents still counts itself before
                // the climb ends.
                state = state.In(group);
                if (group.ignoresParents)
                {
                    break;
                }
            }
        }

        return state;
    }

    private void Collect(SceneObject at, Canvas canvas, State state)
    {
        // Changes this call's own copy of state, so a group also fades the graphic on its own
        // object. False leaves out the object with all below it.
        if (!TryRead(at, canvas, ref state, out Graphic? graphic, out Mask? mask, out bool isFramed))
        {
            return;
        }

        // Without a mask the pattern lets the graphic through; only a mask that hides itself keeps
        // it from being drawn here.
        if (graphic != null && mask is not { showsItself: false })
        {
            // Drops clips as well as masks, so touches outside those areas meet it too.
            State own = graphic.isMaskable ? state : state with { Clip = -1, MaskLevel = 0 };
            elements.Add(own.Hold(graphic, MaskChange.Keep));
        }

        State inside = state;
        if (isFramed)
        {
            // Only inside gets the new clip, so a frame doesn't cut the graphic on its own object.
            inside = inside with { Clip = Cut(at, inside.Clip, isDrawn: true) };
        }

        if (graphic != null && mask != null)
        {
            // Raise carries the level outside the mask, the children one more, and Lower below the
            // children's level again. For an outermost mask that is 0, 1 and 1. A mask without a
            // graphic has no shape to lend and changes nothing.
            elements.Add(state.Hold(graphic, MaskChange.Raise));
            inside = inside with { Clip = Cut(at, inside.Clip, isDrawn: false), MaskLevel = (byte)(state.MaskLevel + 1) };
        }

        foreach (Transform child in at.Transform.Children)
        {
            // ActiveSelf is enough, since the walk only gets here through parents that are active.
            if (child.SceneObject.ActiveSelf && !child.SceneObject.IsDestroyed)
            {
                Collect(child.SceneObject, canvas, inside);
            }
        }

        if (graphic != null && mask != null)
        {
            // Has to follow all children, or those after it would be drawn with the mask already
            // taken back.
            elements.Add((state with { MaskLevel = inside.MaskLevel }).Hold(graphic, MaskChange.Lower));
        }
    }

    /// <summary>What an object is on the canvas. False for one that is a canvas with a picture of its own.</summary>
    private static bool TryRead(SceneObject at, Canvas canvas, ref State state, out Graphic? graphic, out Mask? mask, out bool isFramed)
    {
        (graphic, mask, isFramed) = (null, null, false);
        IReadOnlyList<Component> components = at.Components;
        for (int i = 0; i < components.Count; i++)
        {
            Component component = components[i];
            if (!component.IsOn || component.IsDestroyed)
            {
                continue;
            }

            switch (component)
            {
                case Canvas inner when inner != canvas && inner.IsOwnPicture:
                    return false;
                case CanvasGroup group:
                    // Ignoring the parents resets fade and touches only; clip and mask level stay
                    // as they were handed down.
                    state = group.ignoresParents ? (state with { Alpha = 1, TakesRays = true }).In(group) : state.In(group);
                    break;
                case Graphic drawn:
                    graphic = drawn;
                    break;
                case Mask found:
                    mask = found;
                    break;
                case RectMask:
                    isFramed = true;
                    break;
            }
        }

        return true;
    }

    private int Cut(SceneObject at, int outer, bool isDrawn)
    {
        // The object must carry a UIRect, which is read later for every touch tested against this
        // area.
        clips.Add(new ClipArea(at.Get<UIRect>()!, outer, isDrawn));
        return clips.Count - 1;
    }

    /// <summary>What parents hand down to their children.</summary>
    private readonly record struct State(float Alpha, bool TakesRays, int Clip, byte MaskLevel)
    {
        /// <summary>
        /// Alpha counts as 0 to 1, so a group can't brighten what its parents faded: 0.5 under 0.5
        /// gives 0.25, and 2 under 0.5 stays 0.5.
        /// </summary>
        public State In(CanvasGroup group) => this with { Alpha = Alpha * Math.Clamp(group.alpha, 0, 1), TakesRays = TakesRays && group.blocksRays };

        public CanvasElement Hold(Graphic graphic, MaskChange change) => new(graphic, Alpha, TakesRays, Clip, MaskLevel, change);
    }
}
