using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Banners.Tools;

/// <summary>The description of this machine that is stored with each verified battle.</summary>
public sealed partial class BattleED
{
    public void setDeviceInfo()
    {
        var device = ClientSettings.Current.Device;
        deviceInfo = "设备与系统信息:";
        GetMessage("IP地址", NetworkAddress().ToString());
        GetMessage("设备模型", device.Model);
        GetMessage("设备名称", device.Name);
        GetMessage("设备类型（PC电脑，掌上型）", device.Type);
        GetMessage("系统内存大小MB", $"{device.MemoryMegabytes}");
        GetMessage("操作系统", device.OperatingSystem);
        GetMessage("设备唯一标识符", device.Id);
        // OpenGL has no ids for the card and its vendor. Version and render targets are what the engine requires of it.
        GetMessage("显卡ID", "0");
        GetMessage("显卡名称", device.GraphicsName);
        GetMessage("显卡类型", "OpenGLCore");
        GetMessage("显卡供应商", device.GraphicsVendor);
        GetMessage("显卡供应唯一ID", "0");
        GetMessage("显卡版本号", "OpenGL 3.3");
        GetMessage("显存大小MB", $"{device.GraphicsMemoryMegabytes}");
        GetMessage("显卡是否支持多线程渲染", bool.FalseString);
        GetMessage("支持的渲染目标数量", "8");
    }

    /// <summary>Adds a line of a label and its value; anything but two texts is ignored.</summary>
    public void GetMessage(params string[] str)
    {
        if (str is [var label, var value]) deviceInfo += $"\n{label}:{value}";
    }

    static IPAddress NetworkAddress() => NetworkInterface.GetAllNetworkInterfaces()
        .SelectMany(card => card.GetIPProperties().UnicastAddresses)
        .Select(unicast => unicast.Address)
        .FirstOrDefault(address => address.AddressFamily is AddressFamily.InterNetwork && !IPAddress.IsLoopback(address), IPAddress.Loopback);
}
