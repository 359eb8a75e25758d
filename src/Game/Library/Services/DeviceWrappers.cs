namespace Quillory.Utils
{
    public static class FileSystemUtils
    {
        /// <summary>Room for more files beside the app's own. The largest number when nobody knows.</summary>
        public static ulong GetFreeDiskSpaceBytes()
        {
            try
            {
                return (ulong)new DriveInfo(Stage.Current.Get<Folders>().Data).AvailableFreeSpace;
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or ArgumentException)
            {
                Log.Error($"GetFreeDiskSpaceBytes - {exception.Message}");
                return ulong.MaxValue;
            }
        }

        /// <summary>A desktop has no settings for a single app.</summary>
        public static bool CanOpenSettings() => false;

        public static void OpenSettings() { }
    }
}

namespace Quillory.PermissionManager
{
    /// <summary>A desktop asks nobody for permissions, so none is ever granted and no request is answered.</summary>
    public static class AndroidPermissionManager
    {
        public static bool IsPermissionGranted(string permission) => false;

        public static void RequestPermission(string permission, Action? onGranted, Action? onDenied) { }
    }
}

namespace Quillory.InAppReview
{
    public interface IInAppReview
    {
        void ShowInAppReview();
    }

    public static class InAppReviewFactory
    {
        public static IInAppReview Create() => new NoReview();

        /// <summary>A desktop has no store that would ask for a review.</summary>
        private sealed class NoReview : IInAppReview
        {
            public void ShowInAppReview() => Log.Info("InAppReview: Platform is not supported");
        }
    }

    public static class InAppReviewWrapper
    {
        public static void ShowInAppReviewDialog() => InAppReviewFactory.Create().ShowInAppReview();
    }
}

/// <summary>The secrets that a phone keeps for the maker's apps. A desktop shares none.</summary>
public static class KeyChainServiceHandler
{
    public static string GetKeyChainSession(string key, string group, string service, bool force) => "Editor-Test";

    public static void SetKeyChainSession(string id, string key, string group, string service) { }

    public static void DeleteUserSession(string key, string group, string service) { }
}
