using R3;

namespace Bravonauts.Menus;

/// <summary>Shows a message over everything else. Each subscription shows its own copy of the template.</summary>
public interface IPopupController
{
    /// <summary>Answers once, when the message is put away.</summary>
    Observable<Unit> ContinuableMessageObservable(ContinuableMessage template);

    /// <summary>Answers once. A tap beside the message means no.</summary>
    Observable<bool> YesNoMessageObservable(YesNoMessage template);
}

public sealed class ContinuableMessage : Component
{
    [Required] public Button? continueButton;

    public Button ContinueButton => continueButton!;
}

public sealed class YesNoMessage : Component
{
    [Required] public Button? yesButton;
    [Required] public Button? noButton;

    public Button YesButton => yesButton!;

    public Button NoButton => noButton!;
}

public sealed class PopupController : Component, IPopupController, IInstaller
{
    [Required] public UIView? uiView;

    /// <summary>Copies of messages lie in it.</summary>
    [Required] public UIRect? messageUIParent;

    /// <summary>Covers all around the message.</summary>
    [Required] public Button? backgroundButton;

    public void Install(Container container) => container.Bind<IPopupController>(this);

    public Observable<Unit> ContinuableMessageObservable(ContinuableMessage template) =>
        Ask(template, message => message.ContinueButton.Clicked.AsUnitObservable()).AsUnitObservable();

    public Observable<bool> YesNoMessageObservable(YesNoMessage template) =>
        Ask(template, message => message.YesButton.Clicked.Select(_ => true).Merge(message.NoButton.Clicked.Select(_ => false)));

    public void HideUIView(Component message)
    {
        uiView!.Hide();
        message.SceneObject.Destroy();
    }

    private Observable<TAnswer?> Ask<T, TAnswer>(T template, Func<T, Observable<TAnswer>> answers) where T : Component => Cold.Defer(() =>
    {
        T message = template.Spawn(messageUIParent!.Transform);
        message.SceneObject.SetActive(true);
        uiView!.Show();
        return answers(message).Select(answer => (TAnswer?)answer)
            .Merge(backgroundButton!.Clicked.Select(_ => default(TAnswer)))
            .Take(1)
            .Do(_ => HideUIView(message));
    });
}
