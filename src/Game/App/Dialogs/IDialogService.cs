/*
 * Declares the dialogs for adults, which report the choice through a callback as a DialogResult.
 * Only ShowUserDialog lets the caller choose the buttons. The loading overlay has no callback and
 * stays apart: one call shows it and another hides it.
 */
namespace Bravonauts.App;

public enum DialogButtonOptions
{
    YesNo,
    NoYes,
    OkCancel,
    Ok,
}

public enum DialogResult
{
    Yes,
    No,
    Ok,
    Cancel,
}

/// <summary>The usual questions and notices for adults.</summary>
public interface IDialogService
{
    void ShowUserDialog(string content, DialogButtonOptions options, Action<DialogResult> callback);

    void ShowSuccessDialog(Action<DialogResult> callback);

    void ShowInfo(string content, Action<DialogResult> callback);

    bool ShowError(string content, string errorCode, Action<DialogResult> callback);

    void ShowGoToStoreReviewDialog(Action<DialogResult> callback);

    void ShowEmailSupportDialog(Action<DialogResult> callback);

    void ShowAdvertisementOverlay(Action<DialogResult> callback);

    void ShowLoadingOverlay(string content);

    void HideLoadingOverlay();
}
