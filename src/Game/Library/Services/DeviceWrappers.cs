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
    /// <summary>A desktop has no store that would ask for a review.</summary>
    public static class InAppReviewWrapper
    {
        public static void ShowInAppReviewDialog() => Log.Info("InAppReview: Platform is not supported");
    }
}
