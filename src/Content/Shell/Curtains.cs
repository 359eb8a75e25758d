/*
 * Builds curtains from two halves of pleats and a valance of scallops, all under one animator. The
 * clips find what they move by name, so Left, Right, Valance and the pleats must be called the
 * same in BuildController as where they are added. The controller is built once and shared by all
 * curtains. Pivots decide where an element shrinks to when a clip scales it.
 */
using System.Numerics;
using Bravonauts.Content.Kits;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Shell;

/// <summary>
/// Theatre curtains over the whole screen, for a canvas. They hang closed and sway a little; their animator's states
/// "CurtainOpen" and "CurtainClose" move them in 1.5 seconds. As far as they hang there, they keep fingers from what is behind.
/// </summary>
public static class Curtains
{
    private const int Pleats = 6;
    private const int Scallops = 7;
    private const float MoveSeconds = 1.5f;

    /// <summary>What the valance throws on the cloth below it.</summary>
    private static readonly Sprite Shade = new(Dots.Picture("Shade", 4, 64, place => new Color(0, 0, 0.1f, 0.4f * place.Y * place.Y)));

    private static readonly AnimatorController Controller = BuildController();

    public static SceneObject AddTo(Component canvas, CurtainCloth cloth)
    {
        UIRect whole = canvas.AddElement<UIRect>(cloth.Name, default, author: box => box.Stretch());
        whole.SceneObject.Add<Animator>(animator => animator.controller = Controller);
        AddHalf(whole, cloth, isLeft: true);
        AddHalf(whole, cloth, isLeft: false);
        AddValance(whole, cloth);
        return whole.SceneObject;
    }

    /// <summary>Each half gathers at its own side of the screen.</summary>
    private static void AddHalf(UIRect whole, CurtainCloth cloth, bool isLeft)
    {
        Image half = whole.AddElement<Image>(isLeft ? "Left" : "Right", default, author: image =>
        {
            image.color = cloth.Dark;
            // A clip that scales X to 0 draws the half to its pivot, so that has to be at the
            // outer edge.
            image.Box.Pivot = new Vector2(isLeft ? 0 : 1, 1);
            image.Box.Stretch(new Vector2(isLeft ? 0 : 0.5f, 0), new Vector2(isLeft ? 0.5f : 1, 1));
        });
        half.SceneObject.Add<HeardWhenTouched>(static it => it.soundGroup = "sfx_Zbv_swish_small");
        for (int i = 0; i < Pleats; i++)
        {
            half.AddElement<Image>($"Pleat{i}", default, author: image =>
            {
                (image.sprite, image.takesRays) = (cloth.Pleat, false);
                image.Box.Pivot = new Vector2(0.5f, 1);
                // Neighbours overlap by 0.08 of a pleat, and the hem hangs a little below the
                // half, so that swaying opens no gaps.
                image.Box.Stretch(new Vector2((i - 0.04f) / Pleats, -0.03f), new Vector2((i + 1.04f) / Pleats, 1));
            });
        }
    }

    private static void AddValance(UIRect whole, CurtainCloth cloth)
    {
        UIRect valance = whole.AddElement<UIRect>("Valance", default, author: box =>
        {
            box.Pivot = new Vector2(0.5f, 1);
            box.Stretch(new Vector2(0, 0.79f), Vector2.One);
        });
        valance.AddElement<Image>("Shade", default, author: image =>
        {
            (image.sprite, image.takesRays) = (Shade, false);
            // Reaches below the valance by 0.45 of its height. It is added before the scallops, so
            // they cover its upper part.
            image.Box.Stretch(new Vector2(0, -0.45f), Vector2.One);
        });
        for (int i = 0; i < Scallops; i++)
        {
            valance.AddElement<Image>($"Scallop{i}", default, author: image =>
            {
                (image.sprite, image.takesRays) = (cloth.Scallop, false);
                image.Box.Stretch(new Vector2((float)i / Scallops, 0), new Vector2((i + 1f) / Scallops, 1.02f));
            });
        }

        // Starts at 1 because bobbles hang where two scallops meet, which makes six for seven
        // scallops. Their height of 0.44 is near the 0.48 where DrawScallop's edge ends at the
        // sides.
        for (int i = 1; i < Scallops; i++)
        {
            valance.AddElement<Image>($"Bobble{i}", new Vector2(62), author: image =>
            {
                (image.sprite, image.color, image.takesRays) = (Drawn.Ball, cloth.Trim, false);
                image.Box.AnchorMin = image.Box.AnchorMax = new Vector2((float)i / Scallops, 0.44f);
                image.Box.AnchoredPosition = Vector2.Zero;
            });
        }
    }

    private static AnimatorController BuildController()
    {
        Clip sway = Clip.Named("Sway", 5).Looping();
        for (int i = 0; i < Pleats; i++)
        {
            // The phase grows from pleat to pleat, so the movement runs across the cloth as a
            // wave.
            sway.Bone($"Pleat{i}").Swing(z: 0.35f, phase: i * 0.13f).Pulse(x: 0.03f, phase: i * 0.21f);
        }

        // Each step begins with its time as a share of the 1.5 seconds. The halves swell by 2% for
        // 0.15 seconds and then gather, while the valance waits until 0.45 seconds before it
        // rises.
        Clip open = Clip.Named("Open", MoveSeconds)
            .Bone("Left").Scale(0).Scale(0.1f, x: 1.02f).Scale(1, x: 0, ease: Ease.InOutCubic)
            .Bone("Right").Scale(0).Scale(0.1f, x: 1.02f).Scale(1, x: 0, ease: Ease.InOutCubic)
            .Bone("Valance").Scale(0.3f).Scale(1, y: 0, ease: Ease.InBack);
        // The halves meet after 1.125 seconds, give way by 1.5% and settle.
        Clip close = Clip.Named("Close", MoveSeconds)
            .Bone("Left").Scale(0, x: 0).Scale(0.75f, x: 1, ease: Ease.InOutCubic).Scale(0.85f, x: 0.985f).Scale(1)
            .Bone("Right").Scale(0, x: 0).Scale(0.75f, x: 1, ease: Ease.InOutCubic).Scale(0.85f, x: 0.985f).Scale(1)
            .Bone("Valance").Scale(0, y: 0).Scale(0.5f, y: 1, ease: Ease.OutBack).Scale(1);
        var controller = new AnimatorController { Name = "Curtains" };
        AnimatorLayer layer = controller.AddLayer("Base");
        AnimatorState closed = layer.AddState("CurtainClosed", sway);
        layer.AddState("CurtainOpen", open);
        // Closing leads back to swaying by itself. CurtainOpen has no such transition, so the
        // curtains stay open until another state is played.
        layer.AddState("CurtainClose", close).To(closed).AtEnd().Over(0.4f);
        return controller;
    }
}
