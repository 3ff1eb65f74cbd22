/*
 * Result codes that the platform sends as numbers; SDKSystemMessage casts the parsed integer
 * straight to them, so the values must not change.
 */
namespace Banners;

public static class SDKEnums
{
    public enum InitSDKResult { INIT_SUCCESS = 1, INIT_FAIL = 2 }

    public enum LoginResult { LOGIN_SUCCESS = 1, LOGIN_CANCEL = 2, LOGIN_FAIL = 3 }

    /// <summary>
    /// Failure is 2 and cancel is 3, the reverse of LoginResult.
    /// </summary>
    public enum ChangeAccount { LOGIN_SUCCESS = 1, LOGIN_FAI = 2, LOGIN_CANCEL = 3 }

    public enum PayResult
    {
        PAY_SUCCESS = 1,
        PAY_CANCEL = 2,
        PAY_FAIL = 3,
        PAY_SUBMIT_ORDER = 4,
        PAYMENT_FAIL_REPEAT = 5,
        PAYMENT_WAITING = 6,
        REPLACEMENT_SUCCESS = 7,
        PAYMENT_FAIL_GET_ORDERNO = 8,
    }
}
