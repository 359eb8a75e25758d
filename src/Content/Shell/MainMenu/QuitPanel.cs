/*
 * Lays out the card that asks whether to leave, with one button to stay and one to go, and hands
 * it to a QuitUIController. The controller is added to the given controllers object, not to the
 * card, and gets its buttons only after they have been made. The caller brings wayOut, a button
 * from outside the card, which goes to the controller too.
 */
using System.Numerics;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>Asks before the app ends, in pictures: a child may have pressed the key.</summary>
internal static class QuitPanel
{
    public static void AddTo(UIRect layer, SceneObject controllers, Button wayOut)
    {
        MenuCard panel = MenuCard.AddTo(layer, "Quit", new Vector2(980, 620));
        Image badge = panel.Card.AddElement<Image>("Badge", new Vector2(220), new Vector2(0, 290),
            image => (image.sprite, image.takesRays) = (Drawn.Disc, false));
        badge.AddElement<Image>("House", new Vector2(170), author: image => (image.sprite, image.takesRays) = (Drawn.House, false));
        panel.Card.AddText("Question", "Menu/leave", new Vector2(820, 130), new Vector2(0, 85), 68);
        Button stay = panel.Card.AddWide("Stay", "Menu/play_on", MenuCard.Yes, new Vector2(400, 150), new Vector2(-215, -130));
        Button leave = panel.Card.AddWide("Leave", "Menu/goodbye", MenuCard.Plain, new Vector2(400, 150), new Vector2(215, -130));
        leave.SceneObject.Add<OnlyByHand>();
        stay.SceneObject.Add<RemoteConfigurableButtonColor>(it => it.buttonImage = stay.Get<Image>());
        controllers.Add<QuitUIController>(quit =>
        {
            quit.uiView = panel.View;
            // Staying is nothing more than closing the card, so this button joins the card's own
            // hiders in a new list.
            quit.hiderButtons = [.. panel.Hiders, stay];
            quit.exitGameButton = leave;
            quit.fakeAndroidButton = wayOut;
        });
    }
}
